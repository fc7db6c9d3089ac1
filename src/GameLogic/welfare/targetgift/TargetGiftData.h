// Offers for a while after a level, a victory or a defeat.
// Not built yet: it keeps nothing, and answers false, 0 or null.
#pragma once

#include "GameProto/ResDef/TargetGiftType.h"

namespace TzGame {

class TargetGiftData {
 public:
  void Update(const auto& /*message*/) {}

  bool CheckTargetGiftOpen(ResDef::TargetGiftType) const { return false; }
};

}  // namespace TzGame
