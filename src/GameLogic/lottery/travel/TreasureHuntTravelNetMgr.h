// The requests and pushes of the dice board.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class TreasureHuntTravelNetMgr : public DataCenterModule<TreasureHuntTravelNetMgr> {};

}  // namespace TzGame
