// The state of transformations.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

namespace TzGame {

class BianShenData {
 public:
  bool CheckCanOperate() const { return false; }
};

}  // namespace TzGame
