// Opens the windows of the immortals' celebration.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class ImmortalCelebrationUIController : public StandInUIController {};

}  // namespace TzGame
