// A fund: bought once, it rewards each login day, each level or each day from then on.
// Not built yet: it keeps nothing, and answers false, 0 or null.
#pragma once

#include "GameProto/ResDef/ActivityType.h"

namespace TzGame {

class FundData {
 public:
  explicit FundData(ResDef::ActivityType /*activity*/) {}

  void Update(const auto& /*message*/) {}

  bool IsSignEnd() const { return false; }
  bool CheckCanOperate() const { return false; }
};

}  // namespace TzGame
