// A piece of costumes.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

namespace TzGame {

class FashionInfo {
 public:
  bool IsActive() const { return false; }
  bool IsWearing() const { return false; }
  bool CanActive() const { return false; }
  uint32_t FashionID() const { return 0; }
};

}  // namespace TzGame
