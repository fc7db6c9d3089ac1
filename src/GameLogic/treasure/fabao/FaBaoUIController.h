// Opens the windows of magic treasures.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class FaBaoUIController : public StandInUIController {};

}  // namespace TzGame
