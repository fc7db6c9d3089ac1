// Opens the windows of the mount.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class HorseUIController : public StandInUIController {};

}  // namespace TzGame
