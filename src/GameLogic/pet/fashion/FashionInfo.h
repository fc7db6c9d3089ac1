// A piece of costumes.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

namespace TzGame {

class FashionInfo {
 public:
  bool IsActive() const { return false; }
  bool IsWearing() const { return false; }
  bool CanActive() const { return false; }
};

}  // namespace TzGame
