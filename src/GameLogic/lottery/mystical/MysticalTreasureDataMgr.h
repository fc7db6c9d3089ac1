// The state of the mystical treasure.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class MysticalTreasureDataMgr : public BaseLogicSys<MysticalTreasureDataMgr> {};

}  // namespace TzGame
