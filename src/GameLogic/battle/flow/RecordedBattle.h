// Shows a stage that the server has checked once more, for the GM line "visitbattle". The log gives the verdict.
#pragma once

#include <string>

#include "GameProto/net/CSBattleCheckResult.h"

namespace net {
struct CSLevelVerifyBattleReq;
}

namespace TzGame {

// `logFile` is a packed CSLevelVerifyBattleReq in the folder EditorData, beside the client's data folder. What keeps it
// from starting is logged, and changes nothing.
void StartVisitLevel(const std::string& logFile);
net::CSBattleCheckResult PrepareVisitLevel(const net::CSLevelVerifyBattleReq& record);

}  // namespace TzGame
