// A piece of post effects.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <string_view>

#include "QorProtoBase/Delegate.h"

namespace Engine {
class Camera;
}  // namespace Engine

namespace TzGame {

// What the post-process stack knows of an effect.
struct LogicPostEffectData {
  std::string_view name;
  int effectType = 0;
  Delegate<bool()> onCreate;
  Delegate<void()> onDestroy;
  Delegate<void(Engine::Camera*)> onBindCamera;
  Delegate<void(Engine::Camera*)> onReleaseCamera;
};

class LogicEffectBase {
 public:
  virtual ~LogicEffectBase() = default;
  virtual LogicPostEffectData CreateEffectData() = 0;
};

}  // namespace TzGame
