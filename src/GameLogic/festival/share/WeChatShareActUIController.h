// Opens the windows of the share event.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class WeChatShareActUIController : public StandInUIController {};

}  // namespace TzGame
