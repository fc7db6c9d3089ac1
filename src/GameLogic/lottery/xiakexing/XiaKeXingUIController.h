// Opens the windows of the season pass.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class XiaKeXingUIController : public StandInUIController {};

}  // namespace TzGame
