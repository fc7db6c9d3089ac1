// The state of the turntable.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class LuckWheelDataMgr : public BaseLogicSys<LuckWheelDataMgr> {
 public:
  bool CheckBoxCanGet() const { return false; }
  bool IsFreeTurnWheel() const { return false; }
};

}  // namespace TzGame
