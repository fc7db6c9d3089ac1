// A gift whose contents are partly chosen.
// Not built yet: it keeps nothing, and answers false, 0 or null.
#pragma once

namespace TzGame {

class LuckyGiftData {
 public:
  void Update(const auto& /*message*/) {}

  bool CheckLuckyGiftCanOpen() const { return false; }
};

}  // namespace TzGame
