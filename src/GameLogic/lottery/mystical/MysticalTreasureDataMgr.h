// The state of the mystical treasure.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class MysticalTreasureDataMgr : public BaseLogicSys<MysticalTreasureDataMgr> {
 public:
  bool IsConfigNull() const { return false; }  // despite its name: its cells have arrived
  bool EntranceRedPointCheck() const { return false; }
};

}  // namespace TzGame
