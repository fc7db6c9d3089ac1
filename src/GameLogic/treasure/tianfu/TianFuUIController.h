// Opens the windows of talents.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class TianFuUIController : public StandInUIController {};

}  // namespace TzGame
