// The celebration of worlds that have become one.
// Not built yet: it keeps nothing, and answers false, 0 or null.
#pragma once

namespace TzGame {

class MergeServerData {
 public:
  void Update(const auto& /*message*/) {}

  bool CheckCanOperateMergeServer() const { return false; }
};

}  // namespace TzGame
