// Opens the windows of the five-element cellar.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class FiveElementCellarUIController : public StandInUIController {};

}  // namespace TzGame
