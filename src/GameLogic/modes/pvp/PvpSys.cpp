/*
 * Keeps the state of ranked matching, driven by the server's pushes. An accepted start shows the
 * tip and begins counting seconds; a found match fills the team list, opens the confirmation
 * window and confirms at once; the push for entering stores the players and starts the battle.
 * Status pushes go through ChangeState, which tells the listeners and starts or stops the counter.
 * All of it lives in m_state apart from the timer handle, and a logout resets both.
 */
#include "GameLogic/modes/pvp/PvpSys.h"

#include <algorithm>

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/common/dialogs/MessageBox.h"
#include "GameLogic/events/IPvpLogic.h"
#include "GameLogic/events/IPvpUI.h"
#include "GameLogic/modes/pvp/PvpNetMsgMgr.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/PvpFuncID.h"
#include "GameProto/net/PvpBattleMessages.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/ModesTexts.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

using enum net::MatchPlayerStatus;
using enum net::MatchTeamPlayerStatus;

}  // namespace

bool PvpSys::OnInit() {
  OnPush<net::CSPvpStartMatchRes>(Bind<&PvpSys::OnStartAnswer>(this));
  OnPush<net::CSPvpNotifyMatchSucc>(Bind<&PvpSys::OnMatchFound>(this));
  OnPush<net::CSPvpNotifyMatchTeamData>(Bind<&PvpSys::OnTeamStatus>(this));
  OnPush<net::CSPvpNotifyMatchTeamCancel>([this] { m_state.autoCancelTime = 0; });
  OnPush<net::CSPvpNotifyEnterBattle>(Bind<&PvpSys::OnEnterBattle>(this));
  OnPush<net::CSNotifyMatchPlayerStatus>([this](const net::CSNotifyMatchPlayerStatus& push) {
    ChangeState(static_cast<net::MatchPlayerStatus>(push.Status));
  });
  OnPush<net::CSNotifyUnfinishPvpBattleData>(AskWhetherToGoOn);
  return true;
}

void PvpSys::OnRoleLogout() {
  m_state = {};
  StopCounting();
}

bool PvpSys::IsMatching() const {
  // Seeking opponents and waiting for a found team to confirm both count as matching, so the
  // seconds run on from one to the other.
  return MatchState() == MATCH_PLAYER_STATUS_MATCH || MatchState() == MATCH_PLAYER_STATUS_TEAM;
}

const PvpMatchPlayerData* PvpSys::GetMatchPlayerData(uint64_t roleId) const {
  return FindIn(m_state.matchTeam, &PvpMatchPlayerData::RoleId, roleId);
}

const PvpMatchPlayerData* PvpSys::GetBattlePlayerData(uint64_t roleId) const {
  return FindIn(m_state.battle, &PvpMatchPlayerData::RoleId, roleId);
}

int PvpSys::GetReadyPlayerCnt() const {
  return static_cast<int>(std::ranges::count_if(m_state.matchTeam, &PvpMatchPlayerData::IsReady));
}

// The state itself follows by a message of its own.
void PvpSys::OnStartAnswer(const net::CSPvpStartMatchRes& answer) {
  // The subtraction is done in 64 bits, so an end that has passed gives a negative number. An end
  // of 100 at time 130 gives -30, and the answer then goes through the ordinary check below.
  const int64_t secondsPunished = int64_t{answer.PunishEndTime} - TimeUtil::GetServerSeconds();
  if (answer.Result.Ret == net::PvpStartMatchResult::kPunished && secondsPunished > 0) {
    return Tip(TextDefine::ID_LABEL_PVP_CHENGFA_TIME_TIP, secondsPunished);
  }
  if (!Accepted(answer.Result)) return;
  StartCounting();
  IPvpUI::ShowPvpMatchTipUI(/*show=*/true);
}

// A player who has asked for a match wants it: he confirms without being asked again.
void PvpSys::OnMatchFound(const net::CSPvpNotifyMatchSucc& match) {
  m_state.matchTeam.clear();
  for (const net::MatchTeamPlayerData& player : match.TeamData.PlayerData) {
    // The lookup searches the list that is being filled, so a role that is sent twice keeps its
    // first entry.
    if (GetMatchPlayerData(player.PlayerData.RoleBaseShowData.RoleID) != nullptr) continue;
    m_state.matchTeam.push_back({player.PlayerData, static_cast<net::MatchTeamPlayerStatus>(player.Status)});
  }
  IPvpLogic::OnPvpMatchTeamPlayerDataChange();
  // The deadline has to be set before the window opens, as the window shows the time left as soon
  // as it is created.
  m_state.autoCancelTime = TimeUtil::GetServerSeconds() + IntParam(ResDef::PvpFuncID::MatchConfirmMaxTime);
  IPvpUI::ShowPvpMatchWaitReadyUI();
  PvpNetMsgMgr::Instance().PvpConfirmMatchReq();
}

void PvpSys::OnTeamStatus(const net::CSPvpNotifyMatchTeamData& team) {
  for (const net::MatchTeamPlayerStatusData& player : team.PlayerStatus.PlayerData) {
    PvpMatchPlayerData* found = FindIn(m_state.matchTeam, &PvpMatchPlayerData::RoleId, player.RoleID);
    // Only the status is replaced, and a role that is not in the team list is skipped.
    if (found != nullptr) found->Status = static_cast<net::MatchTeamPlayerStatus>(player.Status);
  }
  IPvpLogic::OnPvpMatchTeamPlayerStateChange();
}

void PvpSys::OnEnterBattle(const net::CSPvpNotifyEnterBattle& battle) {
  if (!Accepted(battle.Result)) return;
  m_state.battle.clear();
  for (const net::MatchPlayerData& player : battle.PlayerData) {
    // This push brings no status for the players, so each is marked as being in battle.
    m_state.battle.push_back({player, MATCH_TEAM_PLAYER_STATUS_BATTLE});
  }
  BattleSys::Instance().StartPvp(battle);
}

void PvpSys::AskWhetherToGoOn() {
  using namespace TextDefine;
  if (BattleSys::Instance().IsInBattle()) return;  // a lost line has not taken him out of it
  MessageBox::Show(
      Tr(ID_LABEL_CHALLENGE_TITLE), Tr(ID_LABEL_CHALLENGE_CONTENT), Tr(ID_LABEL_GO_CHALLENGE),
      Tr(ID_LABEL_GIVEUP_CHALLENGE), [] { PvpNetMsgMgr::Instance().ContinuePvpBattleReq(); },
      [] { PvpNetMsgMgr::Instance().PvpBattleLeaveReq(); });
}

void PvpSys::ChangeState(net::MatchPlayerStatus newState) {
  // The new state is stored before the event is raised, because listeners such as the confirmation
  // window ask IsMatching while they handle it. A repeated status raises no event.
  const net::MatchPlayerStatus oldState = std::exchange(m_state.matchState, newState);
  if (oldState == newState) return;
  IPvpLogic::OnPvpMatchStateChange(oldState, newState);
  IsMatching() ? StartCounting() : StopCounting();
}

void PvpSys::StartCounting() {
  // A counter that is already running is kept, so a start answer followed by the status push
  // doesn't count each second twice.
  if (!GameTimer::IsNull(m_counter)) return;
  m_counter = GameTimerMgr::Instance().CreateLoopTimer("PvpMatchAddTime", 1, Bind<&PvpSys::CountSecond>(this));
}

void PvpSys::CountSecond() {
  if (IsMatching()) ++m_state.secondsMatching;
  // The count begins with the start answer, which may come before the status push. If the player
  // is still not matching at the first tick, the count is 0 and the counter stops, which also
  // hides the tip. A later status push starts it again.
  if (m_state.secondsMatching == 0) StopCounting();
}

void PvpSys::StopCounting() {
  // The handle is emptied here, so that StartCounting can make a new timer for the next match.
  GameTimerMgr::Instance().DestroyTimer(std::exchange(m_counter, {}));
  m_state.secondsMatching = 0;
  IPvpUI::ShowPvpMatchTipUI(/*show=*/false);
}

}  // namespace TzGame
