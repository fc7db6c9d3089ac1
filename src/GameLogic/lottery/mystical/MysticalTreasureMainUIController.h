// Opens the windows of the mystical treasure.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class MysticalTreasureMainUIController : public StandInUIController {};

}  // namespace TzGame
