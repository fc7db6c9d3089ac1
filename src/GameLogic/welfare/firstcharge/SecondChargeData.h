// The gift that follows the first recharge's.
// Not built yet: it keeps nothing, and answers false, 0 or null.
#pragma once

namespace TzGame {

class SecondChargeData {
 public:
  void Update(const auto& /*message*/) {}

  bool HaveDrawSecondCharge() const { return false; }
  bool CheckSecondChargeCanTake() const { return false; }
};

}  // namespace TzGame
