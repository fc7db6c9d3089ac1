// Opens the windows of teams.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class TeamUIController : public StandInUIController {};

}  // namespace TzGame
