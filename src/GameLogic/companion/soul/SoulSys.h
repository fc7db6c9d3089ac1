// The state of souls.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class SoulSys : public BaseLogicSys<SoulSys> {};

}  // namespace TzGame
