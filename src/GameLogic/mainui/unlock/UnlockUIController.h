// Opens the windows of functions that unlock.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class UnlockUIController : public BaseLogicSys<UnlockUIController> {};

}  // namespace TzGame
