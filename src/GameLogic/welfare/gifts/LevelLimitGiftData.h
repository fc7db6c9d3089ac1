// Packs that are sold a limited number of times. The festival has its own.
// Not built yet: it keeps nothing, and answers false, 0 or null.
#pragma once

namespace TzGame {

class LevelLimitGiftData {
 public:
  void Update(const auto& /*message*/) {}

  bool IsNeedLevelLimitGiftRed() const { return false; }
};

}  // namespace TzGame
