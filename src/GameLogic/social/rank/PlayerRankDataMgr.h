// The state of rankings.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class PlayerRankDataMgr : public BaseLogicSys<PlayerRankDataMgr> {};

}  // namespace TzGame
