// A piece of actors.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

namespace TzGame {

class GameActor {
 public:
  uint32_t ActorID = 0;
  bool IsCtrlActor = false;
};

}  // namespace TzGame
