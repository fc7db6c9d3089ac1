// Opens the windows of dragon-soul gear.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class LongHunUIController : public StandInUIController {};

}  // namespace TzGame
