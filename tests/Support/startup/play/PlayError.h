// Says which step can't be played, and why. Unlike a bug's error it needs no stack.
#pragma once

#include "QorProtoBase/GameError.h"

namespace TzGame {

struct PlayError : GameError {
  using GameError::GameError;
};

}  // namespace TzGame
