// The state of the mount.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class HorseSys : public BaseLogicSys<HorseSys> {
 public:
  bool CheckAllPageRed() const { return false; }
};

}  // namespace TzGame
