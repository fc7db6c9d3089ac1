// Opens the windows of five-element tokens.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class WuXingLingUIController : public StandInUIController {};

}  // namespace TzGame
