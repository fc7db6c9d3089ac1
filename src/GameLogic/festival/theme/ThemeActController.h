// Opens the windows of the theme event.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class ThemeActController : public StandInUIController {};

}  // namespace TzGame
