// Plays a client's battle again. The process must have a driver for the battle core.
#pragma once

#include "GameProto/net/CSBattleCheckResult.h"
#include "GameProto/net/CSLevelFinStageClientData.h"
#include "standin/services/level/ChapterRun.h"

namespace StandIn {

// server.State<BattleFiles>(): where each checked stage is left as a packed CSLevelVerifyBattleReq; empty for nowhere.
struct BattleFiles {
  std::string folder;
};

struct Replay {
  net::CSBattleCheckResult verdict = net::CSBattleCheckResult::CS_BATTLE_CHECK_OK;
  net::CSBattlePlayerRunCheckData result;  // of the server's own run
  int seconds = 0;                         // that it lasted
};

// Only the version, the commands and the reported result of `claim` are read. An undecided battle that agrees ends in
// NOT_FIN. Without `fighters` nobody asks whether they own the artefacts whose skills are cast.
Replay ReplayBattle(const net::CSBattleLevelStartParam& start, const net::CSLevelFinStageClientData& claim,
                    int timeLimitSeconds = 0, const std::vector<Player>& fighters = {});

// The battle that this push starts in a client.
net::CSBattleLevelStartParam StartRecordOf(const net::CSLevelNotifyEnterStage& push);

enum class StageEnd { Won, WonOrStopped };
// Replays the role's open stage from what the server sent, and refuses with kOutOfStep unless it ends as claimed.
Replay CheckStage(const Player& player, const net::CSLevelFinStageClientData& claim, StageEnd end);

}  // namespace StandIn
