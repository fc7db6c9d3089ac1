/*
 * Lays out a card for each offered skill and turns a tap into a request for the event; the tap
 * itself doesn't close the window.
 */
#include "GameLogic/battle/windows/MonkRandomSkillUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameProto/texts/BattleTexts.h"

namespace TzGame {

void MonkRandomSkillUI::Init(uint32_t gid, int skillCnt, std::span<const int32_t> skillList) {
  m_textChoose.text(Tr(TextDefine::ID_TIPS_MONK_SELECT_SKILL));
  ScaleIn(m_goBody);
  m_cards.fill(*this, m_tfGrid, OfferedSkills(skillCnt, skillList),
               [gid](NewLvUpSkillItem& card, int skillId, int index) {
                 card.RefreshData(skillId);
                 // The position goes out, not the skill's id: the third card sends 2.
                 card.click([gid, index] { LevelNetMsgMgr::Instance().SelectLevelEventReq(gid, index); });
               });
}

}  // namespace TzGame
