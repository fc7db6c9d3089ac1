// The state of the role's wings.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"

namespace TzGame {

class WingDataMgr : public Singleton<WingDataMgr> {
 public:
  bool IsWearWing() const { return false; }
  bool CheckAllPageRed() const { return false; }
  int CurWingFight() const { return 0; }
  uint32_t CurWingLevel() const { return 0; }
  uint32_t CurWingSuitLevel() const { return 0; }
};

}  // namespace TzGame
