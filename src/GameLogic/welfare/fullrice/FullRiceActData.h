// The state of the full-rice event, which WelfareDataMgr holds.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

namespace TzGame {

class FullRiceActData {
 public:
  void Update(const auto& /*message*/) {}

  bool CheckGetAwardRed() const { return false; }
  bool CheckNewActRed() const { return false; }
};

}  // namespace TzGame
