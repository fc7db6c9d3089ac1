// The island gift's cells, and what has been drawn from them.
// Not built yet: it keeps nothing, and answers false, 0 or null.
#pragma once

namespace TzGame {

class IslandGiftData {
 public:
  void Update(const auto& /*message*/) {}

  bool CheckCanOperateIslandGift() const { return false; }
};

}  // namespace TzGame
