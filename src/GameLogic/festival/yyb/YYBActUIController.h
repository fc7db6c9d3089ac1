// Opens the windows of the channel's gift.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class YYBActUIController : public StandInUIController {};

}  // namespace TzGame
