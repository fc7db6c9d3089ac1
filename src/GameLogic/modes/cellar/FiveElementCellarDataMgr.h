// The state of the five-element cellar.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class FiveElementCellarDataMgr : public BaseLogicSys<FiveElementCellarDataMgr> {};

}  // namespace TzGame
