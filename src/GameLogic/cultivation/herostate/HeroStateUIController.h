// Opens the windows of realms.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class HeroStateUIController : public StandInUIController {};

}  // namespace TzGame
