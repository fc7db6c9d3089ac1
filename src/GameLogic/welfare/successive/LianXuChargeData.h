// Rewards for recharging so much on each of several days, in tiers. The festival has one of its own.
// Not built yet: it keeps nothing, and answers false, 0 or null.
#pragma once

#include "GameProto/ResDef/ActivityType.h"

namespace TzGame {

class LianXuChargeData {
 public:
  explicit LianXuChargeData(ResDef::ActivityType /*activity*/) {}

  void Update(const auto& /*message*/) {}

  bool CheckLianXuRedNode() const { return false; }
};

}  // namespace TzGame
