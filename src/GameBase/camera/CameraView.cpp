/*
 * Keeps half the size of the near plane's rectangle, so that its four corners can be placed at any
 * position without computing a tangent again. SetCamera measures it once; GetClipPlaneAt then
 * relies on the stored sizes.
 */
#include "GameBase/camera/CameraView.h"

namespace TzGame {

void CameraView::SetCamera(Transform* cameraTrans, Camera* camera) {
  m_cameraTransform = cameraTrans;
  m_gameCamera = camera;
  SetViewValue();
}

void CameraView::SetViewValue() {
  if (!m_gameCamera) return;
  // Half the angle spans half the height: a near distance of 0.3 and 60 degrees give 0.3 *
  // tan(30°), about 0.173.
  halfPlaneHeight = NearDistance() * std::tan(m_gameCamera->fieldOfView / 2 * kRadiansPerDegree);
  halfPlaneWidth = halfPlaneHeight * m_gameCamera->Aspect();
}

ClipPlaneVertexes CameraView::GetClipPlaneAt(Vector3 position) const {
  if (!m_gameCamera || !m_cameraTransform) return {};
  const Vector3 centre = position + m_cameraTransform->Forward() * NearDistance();
  const Vector3 right = m_cameraTransform->Right() * halfPlaneWidth, up = m_cameraTransform->Up() * halfPlaneHeight;
  return {centre - right + up, centre + right + up, centre - right - up, centre + right - up};
}

}  // namespace TzGame
