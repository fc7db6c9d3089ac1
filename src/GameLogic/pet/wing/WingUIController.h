// Opens the windows of the wing.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class WingUIController : public StandInUIController {};

}  // namespace TzGame
