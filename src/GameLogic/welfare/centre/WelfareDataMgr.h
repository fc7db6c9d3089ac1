// The state of welfare.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class WelfareDataMgr : public BaseLogicSys<WelfareDataMgr> {
 public:
  // Recharge must not be offered.
  bool IsShieldCharge() const;
  void OnLoginData() {}

  // Set before the guide starts.
  bool ForceHideFirstTime = false;
  bool HaveDrawFirCharge() const { return false; }
  bool IsNeedShowFirstCharge() const { return false; }
  void SetIsNeedShowFirstCharge(bool /*isNeeded*/) {}
};

}  // namespace TzGame
