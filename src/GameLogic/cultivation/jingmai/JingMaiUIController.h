// Opens the windows of meridians.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class JingMaiUIController : public StandInUIController {};

}  // namespace TzGame
