// Opens the windows of the home screen.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class LevelUpUIController : public StandInUIController {};

}  // namespace TzGame
