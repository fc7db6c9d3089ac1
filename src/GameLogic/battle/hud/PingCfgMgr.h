// How a network delay is shown.
#pragma once

#include "GameProto/ResDef/PingConfig.h"

namespace TzGame::PingCfgMgr {

// The first range that holds it, or else the one that reaches highest. Null for an empty table.
const ResDef::PingConfig* GetConfig(int pingMs);

}  // namespace TzGame::PingCfgMgr
