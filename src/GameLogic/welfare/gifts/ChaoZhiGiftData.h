// Which of the shop's paid packs the welfare centre offers.
// Not built yet: it keeps nothing, and answers false, 0 or null.
#pragma once

namespace TzGame {

class ChaoZhiGiftData {
 public:
  void Update(const auto& /*message*/) {}
};

}  // namespace TzGame
