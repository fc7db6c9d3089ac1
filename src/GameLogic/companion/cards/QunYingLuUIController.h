// Opens the windows of hero cards.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class QunYingLuUIController : public StandInUIController {};

}  // namespace TzGame
