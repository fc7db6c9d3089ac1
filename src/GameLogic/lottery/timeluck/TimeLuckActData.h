// The state of the time-luck draw, which WelfareDataMgr holds.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

namespace TzGame {

class TimeLuckActData {
 public:
  void Update(const auto& /*message*/) {}

  int GetLastFreeLotteryTime() const { return 0; }  // seconds until the next free draw
};

}  // namespace TzGame
