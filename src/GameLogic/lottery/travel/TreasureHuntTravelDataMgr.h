// The state of the dice board.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"

namespace TzGame {

class TreasureHuntTravelDataMgr : public Singleton<TreasureHuntTravelDataMgr> {
 public:
  bool CheckRedPoint() const { return false; }
  bool HaveAnyCircleBoxCanGetAward() const { return false; }
};

}  // namespace TzGame
