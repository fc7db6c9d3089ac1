// The requests and pushes of the mystical treasure.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class MysticalTreasureNetMgr : public DataCenterModule<MysticalTreasureNetMgr> {};

}  // namespace TzGame
