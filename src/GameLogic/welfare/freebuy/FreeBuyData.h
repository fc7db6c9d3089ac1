// Goods whose price comes back after some days.
// Not built yet: it keeps nothing, and answers false, 0 or null.
#pragma once

namespace TzGame {

class FreeBuyData {
 public:
  void Update(const auto& /*message*/) {}

  bool FreeBuyNeedRed() const { return false; }
};

}  // namespace TzGame
