// Opens the windows of holiday events.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class HolidayActUIController : public StandInUIController {};

}  // namespace TzGame
