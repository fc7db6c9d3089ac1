// The state of the ZhaoCai event.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class ZhaoCaiActDataMgr : public BaseLogicSys<ZhaoCaiActDataMgr> {
 public:
  bool isNeedRedPoint() const { return false; }
};

}  // namespace TzGame
