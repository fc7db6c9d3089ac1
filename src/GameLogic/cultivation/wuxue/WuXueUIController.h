// Opens the windows of martial arts.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class WuXueUIController : public StandInUIController {};

}  // namespace TzGame
