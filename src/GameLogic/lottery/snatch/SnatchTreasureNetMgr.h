// The requests and pushes of the snatch lottery.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class SnatchTreasureNetMgr : public DataCenterModule<SnatchTreasureNetMgr> {};

}  // namespace TzGame
