// A piece of post effects.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

namespace Engine {
class Camera;
}  // namespace Engine

namespace TzGame {

class QorPostProcessStack {
 public:
  void AddCameraEffect(Engine::Camera*, int /*effectType*/) {}
  void RmvCameraEffect(Engine::Camera*, int /*effectType*/) {}
};

}  // namespace TzGame
