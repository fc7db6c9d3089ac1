// Opens the windows of the turntable.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class LuckWheelUIController : public StandInUIController {};

}  // namespace TzGame
