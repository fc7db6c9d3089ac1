// Opens the windows of achievements.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class AchieveUIController : public StandInUIController {};

}  // namespace TzGame
