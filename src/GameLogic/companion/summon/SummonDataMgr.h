// The state of summons.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"

namespace TzGame {

class SummonDataMgr : public Singleton<SummonDataMgr> {
 public:
  bool HasSummon() const { return false; }
  bool CheckAllPageRed() const { return false; }
};

}  // namespace TzGame
