// Opens the windows of the battle's flow.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class BattleUIController : public StandInUIController {};

}  // namespace TzGame
