// Opens the windows of rankings.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class PlayerRankUIController : public StandInUIController {};

}  // namespace TzGame
