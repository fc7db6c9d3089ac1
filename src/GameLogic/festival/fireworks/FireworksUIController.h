// Opens the windows of fireworks.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class FireworksUIController : public StandInUIController {};

}  // namespace TzGame
