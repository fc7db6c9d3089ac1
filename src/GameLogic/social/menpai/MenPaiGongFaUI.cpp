/*
 * Lists the arts of one sect, lets the player learn them and describes a clicked one in a panel by
 * its row. InitUI has to be called, as it stores the sect and only then registers Fill, which runs
 * again when the arts or the sect data change. Each row sends its own study request; the result
 * comes back as an event that carries no art, and a flag in the row tells whose it is.
 */
#include "GameLogic/social/menpai/MenPaiGongFaUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/cultivation/wuxue/PlayerWuXueData.h"
#include "GameLogic/cultivation/wuxue/WuXueConfigMgr.h"
#include "GameLogic/cultivation/wuxue/WuXueEquipItem.h"
#include "GameLogic/cultivation/wuxue/WuXueNetMgr.h"
#include "GameLogic/events/IMenPaiLogic.h"
#include "GameLogic/events/IWuXueUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"
#include "GameLogic/social/menpai/MenPaiCfgMgr.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameLogic/social/menpai/MenPaiSys.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

// The needed office itself is enough: an art from office 3 on is open at 3 and 4, not at 2.
bool HasOffice(const ResDef::MenPaiWuXueConfig& art) {
  return MenPaiDataMgr::Instance().GetCurMenPaiOfficeLv() >= art.NeedOffice;
}

std::string OfficeOf(const ResDef::MenPaiWuXueConfig& art) {
  return MenPaiCfgMgr::GetOfficeName(art.MenPaiID, art.NeedOffice);
}

}  // namespace

void MenPaiGongFaUIItem::OnCreate() {
  m_btnLearn.click([this] { Learn(); });
  AddUIEvent(IWuXueUI::WuXueActiveResult, [this](bool isLearnt) {
    // Every row hears the event, so only the one that asked goes on. The exchange also clears the
    // flag, which keeps a later result of another row from sounding here.
    if (!std::exchange(m_isActive, false)) return;
    PlaySound(*this, isLearnt ? SysEffectSoundID::SysSoundWuXueActive : SysEffectSoundID::SysSoundClick);
  });
}

void MenPaiGongFaUIItem::UpdataItem(const ResDef::MenPaiWuXueConfig& art) {
  // Learn reads this pointer later, so the config must live until the next UpdataItem, not just
  // for this call.
  m_art = &art;
  const WuXueInfo info(art.WuXueID);
  // While there is no current role, the art counts as not learnt.
  const bool isLearnt = CurrentRole() && CurrentRole()->WuXueData().CheckIsActive(art.WuXueID);
  m_itemWuXueEquip->Init(info);
  m_textName.text(info.Base().Name);
  m_textType.text(PlayerWuXueData::GetWuXueTapName(info.Type()));
  m_imgOffice.sprite(MenPaiCfgMgr::GetMenPaiOfficeIcon(art.NeedOffice));
  m_textOffice.text(HasOffice(art) ? OfficeOf(art)
                                   : Tr(TextDefine::ID_COLOR_MENPAI_GONGFA_LV_NOT_ENOUGH, OfficeOf(art)));
  m_goLearned.show(isLearnt);
  m_btnLearn.show(!isLearnt);
  m_btnLearn.grey(!HasOffice(art));
  m_itemGongfaRed.show(HasOffice(art) && MenPaiSys::Instance().CheckGongfaRedPoint());
}

void MenPaiGongFaUIItem::Learn() {
  if (m_art == nullptr) return;
  if (!HasOffice(*m_art)) {
    PlaySound(*this, SysEffectSoundID::SysSoundClick);
    return Tip(TextDefine::ID_TIPS_MENPAI_WUXUE_NEED_OFFICE, OfficeOf(*m_art));
  }
  // Set before the request goes out, so that its result finds the row marked.
  m_isActive = true;
  WuXueNetMgr::Instance().StudyWuXueReq(m_art->WuXueID);
}

void MenPaiGongFaTipsUI::OnCreate() {
  m_btnClose.click([this] { Show(false); });
}

void MenPaiGongFaTipsUI::ShowAt(const UiRect& row, uint32_t wuXueId) {
  constexpr float kBelowRow = 80;
  const WuXueInfo info(wuXueId);
  m_itemWuXueEquip->Init(info);
  m_textName.text(info.Base().Name);
  m_textType.text(PlayerWuXueData::GetWuXueTapName(info.Type()));
  m_textDesc.text(WuXueConfigMgr::GetWuXueDesc(wuXueId, 1));
  Show(true);
  UiRect& panel = *m_rectBkg.rect();
  const Vector3 place = panel.Position();
  // Only the height comes from the row; x and z stay the panel's own. The lowering has to come
  // after this, because setting the position again would undo it.
  panel.SetPosition({place.x, row.Position().y, place.z});
  panel.SetAnchoredPosition(panel.AnchoredPosition() - Vector2{0, kBelowRow});
}

void MenPaiGongFaUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
}

void MenPaiGongFaUI::InitUI(uint32_t menPaiId) {
  m_menPaiId = menPaiId;
  if (const auto* sect = Table<ResDef::MenPaiBaseConfig>().Get(menPaiId)) {
    m_imgScene.sprite(sect->IconName);
    m_textSect.text(sect->Name);
  }
  live([this] { Fill(); }, IWuXueUI::UpdateWuXueData, IMenPaiLogic::OnMenPaiBaseDataChange);
}

void MenPaiGongFaUI::Fill() {
  const auto arts = Table<ResDef::MenPaiWuXueConfig>().Where(&ResDef::MenPaiWuXueConfig::MenPaiID, m_menPaiId);
  // A row's content and its click are set together on each fill, so a reused row opens the tips of
  // the art that it now shows.
  m_rows.fill(*this, m_scrollArts, arts, [this](MenPaiGongFaUIItem& row, const ResDef::MenPaiWuXueConfig* art) {
    row.UpdataItem(*art);
    row.click([this, &row, art] { m_itemTips->ShowAt(*row.transform(), art->WuXueID); });
  });
}

}  // namespace TzGame
