// Opens the windows of welfare.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class WelfareUIController : public StandInUIController {};

}  // namespace TzGame
