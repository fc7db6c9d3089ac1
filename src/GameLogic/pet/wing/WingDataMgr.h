// The state of the role's wings.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"

namespace TzGame {

class WingDataMgr : public Singleton<WingDataMgr> {
 public:
  bool IsWearWing() const { return false; }
};

}  // namespace TzGame
