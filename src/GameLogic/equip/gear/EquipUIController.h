// Opens the windows of equipment.
// Not built yet: it does nothing, and answers false, 0 or null. It also answers ICommUI::ShowPropertyDetailUI.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class EquipUIController : public StandInUIController {};

}  // namespace TzGame
