// Rounds of days that reward each day on which the round's sum is recharged.
// Not built yet: it keeps nothing, and answers false, 0 or null.
#pragma once

namespace TzGame {

class SuccessiveDayChargeData {
 public:
  void Update(const auto& /*message*/) {}

  bool CheckSuccessiveChargeDayRed() const { return false; }
};

}  // namespace TzGame
