// Opens the windows of spirit artefacts.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class LingQiUIController : public StandInUIController {};

}  // namespace TzGame
