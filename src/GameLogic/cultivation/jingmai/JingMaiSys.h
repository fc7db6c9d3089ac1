// The state of meridians.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class JingMaiSys : public BaseLogicSys<JingMaiSys> {};

}  // namespace TzGame
