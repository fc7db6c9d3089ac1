// The requests and pushes of rankings.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class PlayerRankNetMgr : public DataCenterModule<PlayerRankNetMgr> {};

}  // namespace TzGame
