// What the challenge page shows of playing together: the team, invitations, and the road of those who lead newcomers.
#include "GameBase/services/DPlatform.h"
#include "GameLogic/app/ServerDays.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/save/SaveRecords.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IFuncOpenLogic.h"
#include "GameLogic/events/ILevelUI.h"
#include "GameLogic/events/ITeamLogic.h"
#include "GameLogic/events/ITeamUI.h"
#include "GameLogic/events/IXiaKeRoadUI.h"
#include "GameLogic/mainui/challenge/MainLevelPage.h"
#include "GameLogic/modes/pvp/PvpSys.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/social/team/LevelPageMakeTeamUI.h"
#include "GameLogic/social/team/TeamNetMsgMgr.h"
#include "GameLogic/social/team/TeamSys.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/MainUiTexts.h"

namespace TzGame {
namespace {

// A refused urge sends no request and doesn't reach HandleOnUrge.
void UrgeCaptain() {
  if (!TeamSys::Instance().CheckCanUrge(ShowTip::Yes)) return;
  TeamNetMsgMgr::Instance().UrgeBattleStartReq();
  TeamSys::Instance().HandleOnUrge();
}

// Invitations stay closed during PvP matching, just as OnClickEnterBtn refuses a start then.
void ShowInvitations() {
  if (PvpSys::Instance().IsMatching()) return Tip(TextDefine::ID_LABEL_PVP_MATCHING_TIP_BY_MULITY);
  ITeamUI::ShowTeamInviteInfoUI();
}

void OpenXiaKeRoad() {
  IXiaKeRoadUI::ShowXiaKeRoadUI();
  auto& saved = ClientSaveData::Instance().GetSaveData<ActorSaveData>();
  // The server's time is saved, not the device's, because RefreshXiaKeRoad counts in server days.
  saved.LastClickXiaKeRoadTime = TimeUtil::GetServerSeconds();
  saved.Save();
}

}  // namespace

void MainLevelPage::BindTeam() {
  m_itemMakeTeam.as<LevelPageMakeTeamUI>();
  m_btnUrge.click(UrgeCaptain);
  m_btnLeave.click([this] {
    // Confirming only sends the request. The page's buttons change when OnTeamInfoChange arrives,
    // not at the tap.
    AskToConfirm(*this, Tr(TextDefine::ID_LABEL_COMM_TIP), Tr(TextDefine::ID_TIPS_TEAM_LEAVE_TEAM),
                 [] { TeamNetMsgMgr::Instance().LeaveBattleTeamReq(); }, {.align = TextPivotType::Center});
  });
  m_btnTeamInvite.click(ShowInvitations);
  m_btnXiaKeRoad.click([this] {
    OpenXiaKeRoad();
    // Hidden at once, so the dot doesn't wait for an event that runs RefreshXiaKeRoad. That method
    // agrees later, as the tap's time has been saved by then.
    m_goXiaKeRoadRed.show(false);
  });

  live(Bind<&MainLevelPage::OnInviteInfoChange>(this), ITeamLogic::OnInviteInfoChange);
  live(Bind<&MainLevelPage::RefreshExtraAwardTips>(this), ITeamLogic::OnTeamInfoChange, ILevelUI::OnSelectChapter,
       IActorLogicEvent::OnMainPlayerFightValChange);
  live(Bind<&MainLevelPage::RefreshXiaKeRoad>(this), IFuncOpenLogic::OnFuncOpenDataChange, ILevelUI::OnSelectChapter,
       IActorLogicEvent::OnMainPlayerLevelDataChange);
}

// It is red until the first tap of each day.
void MainLevelPage::RefreshXiaKeRoad() {
  m_btnXiaKeRoad.show(FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_XIAKE_VALUE));
  if (!m_btnXiaKeRoad.shown()) return;
  const int lastTap = ClientSaveData::Instance().GetSaveData<ActorSaveData>().LastClickXiaKeRoadTime;
  // 0 means that no tap was saved yet. A tap earlier on the same server day is 0 days away and
  // gives no dot; one from the day before turns it on again, even if only minutes have passed.
  m_goXiaKeRoadRed.show(lastTap == 0 || TimeUtil::ServerDaysFromNow(lastTap) != 0);
}

void MainLevelPage::RefreshExtraAwardTips() {
  using ResDef::FuncIdDef;
  m_goTeamExtraAwardTips.show(TeamSys::Instance().CanGetExtraAward());
  // The text is filled in only while the tip is visible. Each later event sets it anew, so it
  // can't be shown with old numbers.
  if (!m_goTeamExtraAwardTips.shown()) return;
  // The daily limit is used twice, for what is left and for the total: with a limit of 10 and 3
  // already received, the tip says 7 and 10. The fight value parameter is shown plus one, so 5000
  // reads as 5001.
  const int dailyCount = IntParam(FuncIdDef::LeadStudentDailyMaxCount);
  m_textTeamExtraAwardTips.text(
      Tr(TextDefine::ID_TIPS_TEAM_MAINPAGE_EXTRA_AWARD_TIPS, Param(FuncIdDef::LeadStudentFightValDiff) + 1,
         IntParam(FuncIdDef::LeadStudentAwardCount), dailyCount - ActorHelper::GetLeadStudentBootyCount(), dailyCount));
}

void MainLevelPage::OnInviteInfoChange() {
  const size_t count = TeamSys::Instance().GetAllInviteList().size();
  m_btnTeamInvite.show(count > 0);
  // An emptied list hides the button and stops here, so it doesn't make the phone vibrate.
  if (count == 0) return;
  m_textTeamInviteNum.text(Format("（{0}）", count));
  // CloseInviteVibrate mutes only the vibration; the button and its number are already up to date.
  if (!TeamSys::Instance().CloseInviteVibrate) DPlatform::Vibrate();
}

}  // namespace TzGame
