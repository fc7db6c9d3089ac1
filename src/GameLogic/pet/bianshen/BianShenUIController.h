// Opens the windows of transformations.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class BianShenUIController : public StandInUIController {};

}  // namespace TzGame
