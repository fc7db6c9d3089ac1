// Opens the windows of summons.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class SummonUIController : public StandInUIController {};

}  // namespace TzGame
