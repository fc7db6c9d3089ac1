// Opens the windows of the shops.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class ShopUIController : public StandInUIController {};

}  // namespace TzGame
