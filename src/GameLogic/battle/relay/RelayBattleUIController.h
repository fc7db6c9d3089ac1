// Opens the windows of lock-step battles.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class RelayBattleUIController : public StandInUIController {};

}  // namespace TzGame
