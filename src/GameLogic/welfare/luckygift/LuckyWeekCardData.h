// A card that gives something on each of seven days, some of it chosen.
// Not built yet: it keeps nothing, and answers false, 0 or null.
#pragma once

namespace TzGame {

class LuckyWeekCardData {
 public:
  void Update(const auto& /*message*/) {}

  bool CheckLuckyWeekCardCanOpen() const { return false; }
};

}  // namespace TzGame
