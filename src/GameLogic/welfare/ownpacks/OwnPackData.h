// Packs whose contents the player chooses, for money or for diamonds.
// Not built yet: it keeps nothing, and answers false, 0 or null.
#pragma once

namespace TzGame {

class OwnPackData {
 public:
  void Update(const auto& /*message*/) {}

  bool IsOpen() const { return false; }
  bool IsNeedRed() const { return false; }
};

}  // namespace TzGame
