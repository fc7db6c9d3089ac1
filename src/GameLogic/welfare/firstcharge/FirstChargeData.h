// The gift for a role's first recharge.
// Not built yet: it keeps nothing, and answers false, 0 or null.
#pragma once

namespace TzGame {

class FirstChargeData {
 public:
  void Update(const auto& /*message*/) {}

  bool HaveDrawFirCharge() const { return false; }
  bool CheckIsHaveCharge() const { return false; }
  // Whether the home screen offers it by itself; kept with the role's own settings.
  bool IsNeedShowFirstCharge() const { return false; }
  void SetIsNeedShowFirstCharge(bool /*isNeeded*/) {}
};

}  // namespace TzGame
