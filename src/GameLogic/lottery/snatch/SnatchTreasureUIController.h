// Opens the windows of the snatch lottery.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class SnatchTreasureUIController : public StandInUIController {};

}  // namespace TzGame
