/*
 * Keeps the client's picture of the team: invitations received and sent, the teammate, the chapter
 * and the cooldowns. Init() subscribes to the server's pushes; these change m_state and then raise
 * ITeamLogic events, from which the windows redraw. Waiting times are stored as absolute server
 * seconds and compared with the server's clock. Each received invitation owns a timer that has to
 * be destroyed before its record goes.
 */
#include "GameLogic/social/team/TeamSys.h"

#include <cstdlib>

#include "Engine/Ui/TapGuard.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/save/SaveRecords.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/ILevelUI.h"
#include "GameLogic/events/ITeamLogic.h"
#include "GameLogic/events/ITeamUI.h"
#include "GameLogic/level/select/SelectChapterDataMgr.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/social/friends/ContactsData.h"
#include "GameLogic/social/team/TeamNetMsgMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/net/TeamMessages.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

using ResDef::FuncIdDef;

bool IsVibrationOff() {
  const auto& settings = ClientSaveData::Instance().GetSaveData<SystemSaveData>().settingParams;
  return settings[SystemSaveData::kTeamInviteVibrationOff] > 0;
}

// The very second in which it ends still counts.
bool CheckOver(const CoolDown& coolDown, ShowTip tip, TextId reason) {
  if (!coolDown.IsOver() && tip == ShowTip::Yes) Tip(reason);
  return coolDown.IsOver();
}

}  // namespace

void CoolDown::Start(FuncIdDef secondsParam) { m_endTime = TimeUtil::GetServerSeconds() + IntParam(secondsParam); }

// Started at second 100 with a parameter of 10, it ends at 110: still waiting at 110, over at 111.
// One that was never started has the end time 0 and so is over.
bool CoolDown::IsOver() const { return m_endTime < TimeUtil::GetServerSeconds(); }

void TeamSys::Init() {
  OnPush<net::CSNotifyInviteBattle>([this](const auto& invitation) { AddInviteData(invitation); });
  OnPush<net::CSNotifyTeamPlayerData>([this](const auto& team) { OnNotifyTeamPlayerData(team); });
  OnPush<net::CSNotifyUrgeBattleStart>([] { Tip(TextDefine::ID_TIPS_TEAM_URGE_TIPS); });
  OnPush<net::CSNotifyRefuseInviteBattle>([this](const auto& refusal) { OnNotifyRefuseInviteBattle(refusal); });
  // For another chapter everybody can be asked again.
  GameEvent::AddListener(ILevelUI::OnSelectChapter, [this] { m_state.inviteCoolTimes = {}; });
  CloseInviteVibrate = IsVibrationOff();
}

void TeamSys::OnRoleLogout() {
  // The records hold the only handles to these timers. Left running, they would send refusals on
  // behalf of a role that has logged out.
  for (const auto& [roleId, invitation] : m_state.invitations) {
    GameTimerMgr::Instance().DestroyTimer(invitation.timeout);
  }
  // One assignment clears all that belongs to the role. The two public flags lie outside State and
  // need their own reset.
  m_state = {};
  NotAcceptInvite = false;
  CloseInviteVibrate = IsVibrationOff();
}

// A later invitation of the same player replaces the earlier one, whose time no longer counts.
void TeamSys::AddInviteData(const net::CSNotifyInviteBattle& push) {
  TeamInviteData invitation(push);
  if (const TeamInviteData* earlier = m_state.invitations.Find(invitation.RoleId)) {
    // The old timer knows only the role id, so on firing it would also take away the newer
    // invitation.
    GameTimerMgr::Instance().DestroyTimer(earlier->timeout);
  }
  // An invitation left unanswered is refused automatically. The callback captures the ids by value
  // and not the record, which is a local here and is only copied into the map below.
  invitation.timeout = GameTimerMgr::Instance().CreateOnceTimer(
      "team invite timeout", IntParam(FuncIdDef::TeamInviteRespondTime),
      [this, roleId = invitation.RoleId, worldId = invitation.worldID, instanceId = invitation.teamSvrInstID] {
        TeamNetMsgMgr::Instance().RefuseInviteBattleReq(roleId, worldId, instanceId);
        RemoveInviteData(roleId);
      });
  m_state.invitations.Set(invitation.RoleId, invitation);
  ITeamLogic::OnInviteInfoChange();
}

std::vector<TeamInviteData> TeamSys::GetAllInviteList() const {
  std::vector<TeamInviteData> list;
  for (const auto& [roleId, invitation] : m_state.invitations) list.push_back(invitation);
  return list;
}

void TeamSys::RemoveInviteData(uint64_t roleId) {
  const TeamInviteData* invitation = m_state.invitations.Find(roleId);
  // An unknown id is no error and raises no event, so a button and the timer may both ask for the
  // same removal.
  if (invitation == nullptr) return;
  // This must come before Remove(), since `invitation` points into the map.
  GameTimerMgr::Instance().DestroyTimer(invitation->timeout);
  m_state.invitations.Remove(roleId);
  ITeamLogic::OnInviteInfoChange();
}

// Uses the same TeamInviteRespondTime after which an invited client refuses by itself. With a
// parameter of 30, an invitation taken at second 1000 waits until 1030.
void TeamSys::HanldInviteFriendBattleRes(uint64_t roleId) {
  const int answerTime = TimeUtil::GetServerSeconds() + IntParam(FuncIdDef::TeamInviteRespondTime);
  m_state.inviteCoolTimes.Set(roleId, answerTime);
  ITeamLogic::OnInviteTimeChange();
}

int TeamSys::GetInviteCoolTime(uint64_t roleId) const {
  const int* time = m_state.inviteCoolTimes.Find(roleId);
  return time ? *time : 0;
}

// The longest wait among the sent invitations. The search starts at the present second, so those
// that have run out count as 0: at 1000, the times 990 and 1012 give 12, and an empty map gives 0.
int TeamSys::GetMaxWaitingTime() const {
  int latest = TimeUtil::GetServerSeconds();
  for (const auto& [roleId, time] : m_state.inviteCoolTimes) latest = std::max(latest, time);
  return latest - TimeUtil::GetServerSeconds();
}

// The first obstacle found decides, so the order of the tests is the order of importance: an
// offline contact is eAssist even if an invitation to him still waits. A contact without an
// invitation has the time 0, which has long passed.
InviteTeammateUIState TeamSys::CalcState(const ContactsData& contact) const {
  using enum InviteTeammateUIState;
  if (!contact.isOnline) return eAssist;
  if (TimeUtil::GetServerSeconds() <= GetInviteCoolTime(contact.roleId)) return eWaiting;
  if (contact.IsInBattle) return eInBattle;
  const ResDef::ChapterConfig* chapter = SelectChapterDataMgr::Instance().SelectedChapter();
  // Without a selected chapter there is no cost to compare with, and stamina is no obstacle.
  if (chapter != nullptr && contact.STMA < chapter->StartCostStma) return eSTMALimit;
  if (!CurrentRole()) return eLevelLimit;
  // The casts keep the difference signed, as 35 - 40 would wrap in an unsigned type. The limit
  // itself is allowed: with a parameter of 5, levels 35 and 40 can team up, 34 and 40 can't.
  const int levelsApart = std::abs(static_cast<int>(CurrentRole()->Level()) - static_cast<int>(contact.level));
  return levelsApart <= IntParam(FuncIdDef::FriendBattleLevelMaxDiff) ? eInvite : eLevelLimit;
}

// An empty message takes the same path as a push without members, so the teammate, the captaincy
// and the chapter are cleared and the windows are told.
void TeamSys::ForgetTeam() { OnNotifyTeamPlayerData({}); }

// Without a teammate he is on his own again.
void TeamSys::OnNotifyTeamPlayerData(const net::CSNotifyTeamPlayerData& team) {
  // Has to be read before the reset, because IsInTeam() looks at the teammate.
  const bool wasInTeam = IsInTeam();
  m_state.teammate.reset();
  m_state.isSelfCaptain = false;
  m_state.targetChapter = team.Chapter;
  // The role itself may stand anywhere in the list. The first other member becomes the teammate,
  // and further ones are ignored.
  for (const net::CSBattleTeamPlayerEntry& member : team.TeamPlayerData) {
    if (ActorHelper::IsSelfRoleId(member.RoleBaseData.RoleID)) {
      m_state.isSelfCaptain = member.IsCaptain == 1;
    } else if (!m_state.teammate) {
      m_state.teammate.emplace(member.RoleBaseData);
    }
  }
  // Runs at every push that names a teammate, not just on joining, so the selected chapter keeps
  // following the team's.
  if (IsInTeam()) {
    ITeamUI::CloseInviteTeammateUI();
    m_state.inviteCoolTimes = {};
    SelectChapterDataMgr::Instance().ChangeSelectChpater(
        team.Chapter.ChapterID, static_cast<ResDef::LevelDifficultType>(team.Chapter.Difficult));
  } else if (wasInTeam && !BattleSys::Instance().IsInBattle()) {
    // Other buttons take the places of the team's: the start that of urging, the blacklist that of parting.
    Engine::TapGuard::LetBeSeen(Engine::TapGuard::Place::WholeScreen);
  }
  ITeamLogic::OnTeamInfoChange();
}

void TeamSys::OnNotifyRefuseInviteBattle(const net::CSNotifyRefuseInviteBattle& refusal) {
  // Without its waiting time the player can be invited again at once. The event makes
  // LevelPageMakeTeamUI redraw its countdown.
  m_state.inviteCoolTimes.Remove(refusal.RefuseRoleID);
  ITeamLogic::OnTeamInfoChange();
  if (!BattleSys::Instance().IsInBattle()) Tip(TextDefine::ID_TEAM_REFUSE_INVITE_TIPS, refusal.RefuseRoleName);
}

// Starting the wait and asking about it are separate: CheckCanUrge() never starts it, so whoever
// urges has to call this too.
void TeamSys::HandleOnUrge() { m_state.urge.Start(FuncIdDef::TeamUrgeCD); }

bool TeamSys::CheckCanUrge(ShowTip tip) const {
  return CheckOver(m_state.urge, tip, TextDefine::ID_TIPS_TEAM_CANT_URGE);
}

void TeamSys::HandleManualRefresh() { m_state.manualRefresh.Start(FuncIdDef::OnlinePlayerManualRefreshTime); }

bool TeamSys::CheckCanManualRefresh(ShowTip tip) const {
  return CheckOver(m_state.manualRefresh, tip, TextDefine::ID_LABEL_TEAM_COLD_TIME);
}

void TeamSys::HandleAutoRefresh() { m_state.autoRefresh.Start(FuncIdDef::OnlinePlayerAutoRefreshTime); }

}  // namespace TzGame
