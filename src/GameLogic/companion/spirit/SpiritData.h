// The state of spirits.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

namespace TzGame {

class SpiritData {
 public:
  bool CheckSpiritSkillIsActive(uint32_t /*skillId*/) const { return false; }
  bool CheckCanOperate() const { return false; }
};

}  // namespace TzGame
