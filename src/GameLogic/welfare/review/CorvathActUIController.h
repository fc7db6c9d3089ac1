// Opens the windows of the review reward.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class CorvathActUIController : public StandInUIController {};

}  // namespace TzGame
