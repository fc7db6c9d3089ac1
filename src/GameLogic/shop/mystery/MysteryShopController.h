// Opens the windows of the mystery shop.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class MysteryShopController : public StandInUIController {};

}  // namespace TzGame
