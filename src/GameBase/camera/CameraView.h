// The rectangle of a perspective camera's near plane.
#pragma once

#include "Engine/Render/Camera.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

struct ClipPlaneVertexes {
  Vector3 UpperLeft, UpperRight, LowerLeft, LowerRight;
};

class CameraView {
 public:
  Camera* GetCamera() const { return m_gameCamera; }
  Transform* CameraTrans() const { return m_cameraTransform; }
  float NearDistance() const { return m_gameCamera ? m_gameCamera->nearClipPlane : 0; }

  void SetCamera(Transform* cameraTrans, Camera* camera);
  // Due when field of view, aspect or near plane have changed.
  void SetViewValue();
  // As if the camera stood there, turned as it is now. All zero without a camera.
  ClipPlaneVertexes GetClipPlaneAt(Vector3 position) const;

  float halfPlaneWidth = 0;
  float halfPlaneHeight = 0;

 private:
  Ref<Camera> m_gameCamera;
  Ref<Transform> m_cameraTransform;
};

}  // namespace TzGame
