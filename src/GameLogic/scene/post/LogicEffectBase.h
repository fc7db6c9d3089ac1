// The base of the post effects that the game logic adds to the stack.
#pragma once

#include "GameBase/post/WrapLogicEffect.h"

namespace TzGame {

class LogicEffectBase {
 public:
  virtual ~LogicEffectBase() = default;
  virtual LogicPostEffectData CreateEffectData() = 0;
};

}  // namespace TzGame
