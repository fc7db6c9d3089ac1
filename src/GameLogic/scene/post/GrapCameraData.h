// The state of post effects.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <string_view>

namespace Engine {
class Camera;
}  // namespace Engine

namespace TzGame {

// A step of a camera's drawing that copies the picture so far into a texture which shaders name.
struct ScreenCopy {
  std::string_view name;
  std::string_view textureName;
  float scale = 1;  // of the camera's width and height
};

class GrapCameraData {
 public:
  GrapCameraData(Engine::Camera*, const ScreenCopy&) {}
  // Attaches the copy to the camera, after the sky.
  void Bind() {}
  // Detaches it and frees its texture.
  void Destroy() {}
};

}  // namespace TzGame
