// The state of ranked battles.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class PvpSys : public BaseLogicSys<PvpSys> {};

}  // namespace TzGame
