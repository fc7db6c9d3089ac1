// Opens the windows of the custom boss.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class CustomBossUIController : public StandInUIController {};

}  // namespace TzGame
