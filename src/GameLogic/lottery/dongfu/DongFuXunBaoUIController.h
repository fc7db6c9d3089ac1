// Opens the windows of the cave hunt.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class DongFuXunBaoUIController : public StandInUIController {};

}  // namespace TzGame
