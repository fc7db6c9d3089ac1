// The state of magic treasures.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

namespace TzGame {

class FaBaoData {
 public:
  bool CheckFaBaoActive(uint32_t /*faBaoType*/) const { return false; }
};

}  // namespace TzGame
