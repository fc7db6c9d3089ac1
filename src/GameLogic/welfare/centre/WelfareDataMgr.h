// The state of welfare.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class WelfareDataMgr : public BaseLogicSys<WelfareDataMgr> {
 public:
  // Recharge must not be offered.
  bool IsShieldCharge() const { return false; }
  void OnLoginData() {}

  // Set before the guide starts.
  bool ForceHideFirstTime = false;
};

}  // namespace TzGame
