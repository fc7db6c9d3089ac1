// Opens the windows of the XianYuan seats.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class XianYuanController : public StandInUIController {};

}  // namespace TzGame
