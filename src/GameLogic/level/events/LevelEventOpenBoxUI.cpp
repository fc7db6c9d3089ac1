/*
 * Offers the skills of a box as cards and sends the picked one to the server. Init lays out the
 * cards, a tap goes through the advert item's ConfirmPick to the request, and the events of
 * success lead to CheckUIClose. That closes the window, or calls Init again with the offer that
 * the advert has granted.
 */
#include "GameLogic/level/events/LevelEventOpenBoxUI.h"

#include "GameLogic/battle/windows/ExtraPickAdvert.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameProto/net/LevelEventType.h"

namespace TzGame {

void LevelEventOpenBoxUI::OnCreate() {
  m_itemAdvert->Init(ResDef::AdType::AD_TYPE_OPEN_BOX_SKILL, "ADWatchOpenBox");
  AddUIEvent(IBattleUI::OnOpenBoxSuccess, [this] { CheckUIClose(); });
  AddUIEvent(IBattleUI::CloseLevelEventOpenBoxUI, [this] { CheckUIClose(); });
  AddUIEvent(IBattleUI::OnLevelEventSuccess, [this](net::LevelEventType type, const net::CSSelectLevelEventRes&) {
    if (type == net::LevelEventType::LevelEventOpenBox) CheckUIClose();
  });
}

void LevelEventOpenBoxUI::Init(uint32_t gid, int skillCnt, std::span<const int32_t> skillList) {
  const std::span<const int32_t> skills = OfferedSkills(skillCnt, skillList);
  // With nothing to pick, nothing would ever end its pause.
  if (skills.empty()) return Close();
  ScaleIn(m_goBody);
  m_cards.fill(*this, m_tfGrid, skills, [this, gid](NewLvUpSkillItem& card, int skillId, int index) {
    card.RefreshData(skillId);
    // The server is told the card's index under this gid, not the skill, so the cards must keep
    // the order of the offer.
    card.click([this, gid, index] {
      m_itemAdvert->ConfirmPick([gid, index] { LevelNetMsgMgr::Instance().SelectLevelEventReq(gid, index); });
    });
  });
}

void LevelEventOpenBoxUI::CheckUIClose() {
  const std::optional<net::CSLevelEventData> granted = m_itemAdvert->TakeGrantedOffer();
  if (!granted) return Close();
  m_textChoose.show(false);
  m_textOneMore.show(true);
  // The granted offer has a gid of its own, which the new cards' taps must send.
  Init(granted->EventGID, granted->SkillCount(), granted->SkillList);
}

}  // namespace TzGame
