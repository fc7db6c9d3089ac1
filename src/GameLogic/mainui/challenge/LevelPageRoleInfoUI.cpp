/*
 * Fills the role's card from the role's own data and ties each part to the events that make it
 * stale. OnCreate does all the wiring. FillName and FillHead keep no state and read everything
 * afresh, so they may run again at any time and in either order.
 */
#include "GameLogic/mainui/challenge/LevelPageRoleInfoUI.h"

#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameLogic/common/names/PassHolderName.h"
#include "GameLogic/events/IAchieveUI.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IFuncOpenLogic.h"
#include "GameLogic/events/IHeadSettingUI.h"
#include "GameLogic/events/IXiaKeXingLogic.h"
#include "GameLogic/lottery/xiakexing/XiaKeXingDataMgr.h"
#include "GameLogic/mainui/head/HeadDataMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/welfare/achieve/AchieveInfoMgr.h"

namespace TzGame {
namespace {

// The tap and the red dot both ask here, so they agree on whether achievements are unlocked. Only
// the tap passes ShowTip::Yes, because the dot is worked out without the player having asked for
// anything.
bool CanSeeAchievements(ShowTip showTip) {
  return FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_ACHIEVE, showTip);
}

// A locked function gives no dot, even if an award is ready.
bool HasAchievementAward() { return CanSeeAchievements(ShowTip::No) && AchieveInfoMgr::Instance().IsQuickGetAward(); }

}  // namespace

void LevelPageRoleInfoUI::OnCreate() {
  m_btnAchieve.click([] {
    if (CanSeeAchievements(ShowTip::Yes)) IAchieveUI::ShowAchieveUI();
  });
  red(m_goAchieveRed, HasAchievementAward, IAchieveUI::OnAchieveChanged, IActorLogicEvent::OnMainPlayerLevelChange,
      IActorLogicEvent::OnMainPlayerLevelDataChange, IFuncOpenLogic::OnFuncOpenDataChange);
  // The XiaKeXing events matter because FillName also paints the name by HaveBuyXiaKeLing().
  live(Bind<&LevelPageRoleInfoUI::FillName>(this), IActorLogicEvent::OnMainPlayerNameChange,
       IActorLogicEvent::OnMainPlayerFightValChange, IXiaKeXingLogic::OnPrivilegeDataChange,
       IXiaKeXingLogic::OnXiaKeXingDataChange);
  live(Bind<&LevelPageRoleInfoUI::FillHead>(this), IHeadSettingUI::UpdateHeadInfo,
       IActorLogicEvent::OnMainPlayerEquipChange);
}

void LevelPageRoleInfoUI::FillName() {
  // Without a current role the texts stay as they were.
  if (!CurrentRole()) return;
  m_textName.text(CurrentRole()->roleName());
  PaintPassHolderName(m_textName, XiaKeXingDataMgr::Instance().HaveBuyXiaKeLing(), Color::White());
  m_textFighting.number(CurrentRole()->FightVal());
}

void LevelPageRoleInfoUI::FillHead() {
  m_itemHead->SetSelfValue();
  m_itemHead->SetLvActive(false);
  // One dot serves both: an icon or a frame that can be activated is enough.
  m_itemHead->SetRedPoint(HeadDataMgr::Instance().HaveCanActiveIcon() || HeadDataMgr::Instance().HaveCanActiveFrame());
}

}  // namespace TzGame
