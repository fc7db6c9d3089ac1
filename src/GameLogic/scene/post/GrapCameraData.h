// A step of one camera's drawing: once all that is solid stands, it copies the picture at half its size.
#pragma once

#include "Engine/Render/Camera.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

// Shaders find the copy in "_QorGrapTexture", and the camera's size in "_QorGrapScreenSize", which is zero without one.
class GrapCameraData : public RefTarget {
 public:
  explicit GrapCameraData(Camera* camera) : m_camera(camera) {}

  Camera* GetCamera() const { return m_camera; }
  void Bind();
  // Also frees the copy.
  void Release();

 private:
  void CopyScreen();

  Ref<Camera> m_camera;
  bool m_bind = false;
};

}  // namespace TzGame
