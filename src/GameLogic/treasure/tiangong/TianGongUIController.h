// Opens the windows of TianGong.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class TianGongUIController : public StandInUIController {};

}  // namespace TzGame
