// Opens the windows of ranked battles.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class PvpUIController : public StandInUIController {};

}  // namespace TzGame
