// Opens the windows of spirits.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class SpiritUIController : public StandInUIController {};

}  // namespace TzGame
