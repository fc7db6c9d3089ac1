// Opens the windows of heads and frames.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class HeadSettingUIController : public StandInUIController {};

}  // namespace TzGame
