// The way into a ranked battle: the matching, which the server drives, the players that it has found, and the start.
// IPvpLogic tells of changes.
#pragma once

#include <span>
#include <vector>

#include "GameLogic/app/BaseLogicSys.h"
#include "GameLogic/app/GameTimerMgr.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameLogic/modes/pvp/PvpMatchPlayerData.h"
#include "GameProto/net/MatchPlayerStatus.h"

namespace net {
struct CSPvpNotifyEnterBattle;
struct CSPvpNotifyMatchSucc;
struct CSPvpNotifyMatchTeamData;
struct CSPvpStartMatchRes;
}  // namespace net

namespace TzGame {

class PvpSys : public BaseLogicSys<PvpSys> {
 public:
  bool OnInit() override;
  void OnRoleLogout() override;

  // Null when there is none.
  const ResDef::ChapterConfig* GetPvpChapterCfg() const {
    return LevelCfgMgr::Instance().GetModeChapter(ResDef::ChapterType::CHAPTER_TYPE_PVP);
  }

  net::MatchPlayerStatus MatchState() const { return m_state.matchState; }
  // For when the server knows of no match.
  void StopMatching() { ChangeState({}); }
  // The server counts him in a battle that he is not in here.
  static void AskWhetherToGoOn();
  // Opponents are sought, or have been found and confirm.
  bool IsMatching() const;
  // The seconds spent with that.
  int GetPvpMatchAddTime() const { return m_state.secondsMatching; }
  // The server time until which he is barred from matching. Only a refused start tells it, so none is known here.
  static int GetBanTime() { return 0; }
  static bool IsBeBan() { return GetBanTime() > TimeUtil::GetServerSeconds(); }
  // The server time at which the found match lapses unless all confirm; 0 without one.
  int GetAutoCancleTime() const { return m_state.autoCancelTime; }

  // What these two give lasts until the server's next message about the match.
  std::span<const PvpMatchPlayerData> GetAllMatchPlayerDatas() const { return m_state.matchTeam; }
  const PvpMatchPlayerData* GetMatchPlayerData(uint64_t roleId) const;
  int GetReadyPlayerCnt() const;
  // Knows the players of the battle that was entered last; null for anybody else.
  const PvpMatchPlayerData* GetBattlePlayerData(uint64_t roleId) const;

 private:
  struct State {
    net::MatchPlayerStatus matchState = {};
    std::vector<PvpMatchPlayerData> matchTeam;
    std::vector<PvpMatchPlayerData> battle;
    int autoCancelTime = 0;
    int secondsMatching = 0;
  };

  void OnStartAnswer(const net::CSPvpStartMatchRes& answer);
  void OnMatchFound(const net::CSPvpNotifyMatchSucc& match);
  void OnTeamStatus(const net::CSPvpNotifyMatchTeamData& team);
  void OnEnterBattle(const net::CSPvpNotifyEnterBattle& battle);
  void ChangeState(net::MatchPlayerStatus newState);
  void StartCounting();
  void CountSecond();
  void StopCounting();

  State m_state;
  GameTimer m_counter;
};

}  // namespace TzGame
