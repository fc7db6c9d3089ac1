// A camera that orbits a point above an actor, and comes closer when something is in the way.
#pragma once

#include <set>

#include "Engine/Physics/Physics.h"
#include "GameBase/camera/CameraView.h"

namespace TzGame {

class CameraFollowAgent {
 public:
  void SetFollowActor(Transform* actor) { m_followActor = actor; }
  void SetCamera(Transform* cameraTrans, Camera* camera) { m_cameraView.SetCamera(cameraTrans, camera); }
  void AddColliderIgnorTag(const std::string& tag) { m_ignoredTags.insert(tag); }

  // One frame's drag, in degrees, and scroll.
  void HandleInput(float xMove, float yMove, float deltaScroll, bool smooth);
  // Ends a drag: the camera stops turning at once.
  void OnPressUp();
  // Places the camera, in the late update. Answers its distance.
  float FollowUpdate();
  // The next update does not ease the distance.
  void ResetFollow();

  Vector3 CameraLookAtPositon() const;
  float Distance() const { return m_distance; }
  static Vector3 GetCameraPosition(Vector3 followPos, float pitch, float yaw, float distance);
  // Into -360 to 360 by whole turns.
  static float NormalAngle(float angle);
  static float ClampAngle(float angle, float min, float max);

  float m_desiredDistance = 0;
  float m_distanceMin = 0, m_distanceMax = 0;
  float m_mouseSmoothingFactor = 0;  // seconds in which the angles follow
  float m_camDistanceSpeed = 0;      // seconds in which the distance does
  float m_camBottomDistance = 0;     // how far below the camera the ground holds it
  float m_mouseYMin = 0, m_mouseYMax = 0;
  float m_height = 0;                  // of the point that it looks at, above the actor
  uint32_t m_cameraColliderLayer = 0;  // a mask; with 0 nothing is ever in the way
  bool m_keepsDistance = false;        // nothing is in the way, and the distance is not eased

 private:
  struct EasedAngle {
    float target = 0, eased = 0, velocity = 0;
  };

  bool IsHeldByGround() const;
  float FindDistance(Vector3 followPos);
  // -1 when nothing is in the way.
  float CheckCameraClipPlane(Vector3 from, Vector3 to) const;
  std::optional<CastHit> FindObstacle(Vector3 from, Vector3 to) const;
  float LimitDistance(float distance) const { return std::max(m_distanceMin, std::min(distance, m_distanceMax)); }

  CameraView m_cameraView;
  Ref<Transform> m_followActor;
  float m_distance = 0;
  float m_distanceVel = 0;
  EasedAngle m_yaw, m_pitch;
  bool m_smooth = true;
  std::set<std::string> m_ignoredTags;
};

}  // namespace TzGame
