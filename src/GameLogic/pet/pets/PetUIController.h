// Opens the windows of pets.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class PetUIController : public StandInUIController {};

}  // namespace TzGame
