// One martial art as the role has it.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

namespace TzGame {

class WuXueInfo {
 public:
  uint32_t WuXueID() const { return 0; }
  uint32_t WuXueLevel() const { return 0; }
};

}  // namespace TzGame
