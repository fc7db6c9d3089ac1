// Opens the windows of chat. Another player's card has a controller of its own.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class ChatUIController : public StandInUIController {};

}  // namespace TzGame
