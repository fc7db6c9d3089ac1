// Opens the windows of costumes.
// Not built yet: it does nothing, and answers false, 0 or null. It also answers ICommUI::ShowFashionYuanFenUI.
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

class FashionUIController : public StandInUIController {};

}  // namespace TzGame
