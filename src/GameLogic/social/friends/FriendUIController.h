// Opens the windows of friends.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class FriendUIController : public StandInUIController {};

}  // namespace TzGame
