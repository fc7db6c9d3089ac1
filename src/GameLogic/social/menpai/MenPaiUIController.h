// Opens the windows of the sect.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class MenPaiUIController : public StandInUIController {};

}  // namespace TzGame
