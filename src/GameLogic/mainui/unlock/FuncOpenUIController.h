// Opens the windows of functions that unlock.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class FuncOpenUIController : public StandInUIController {};

}  // namespace TzGame
