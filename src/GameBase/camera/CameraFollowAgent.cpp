/*
 * Input moves the target yaw, pitch and distance, and the eased angles follow them. FollowUpdate
 * then finds how far out the camera may stand, places it behind the looked-at point and turns it
 * there. Obstacles are sought with five lines, one through the centre and one to each corner of
 * the near plane. Call HandleInput before FollowUpdate if a frame's drag is to show in that frame.
 */
#include "GameBase/camera/CameraFollowAgent.h"

#include "Engine/Frame/Clock.h"
#include "Engine/Math/Blend.h"
#include "Engine/Scene/SceneObject.h"

namespace TzGame {
namespace {

constexpr float kFullTurnDegrees = 360;
// Any negative distance means a clear view, so 0 still counts as blocked.
constexpr float kNothingInTheWay = -1;
// Closer than these, the camera neither feels the ground nor turns to its target.
constexpr float kNearestForGround = 0.1f;
constexpr float kNearestForTurning = 0.05f;

}  // namespace

float CameraFollowAgent::NormalAngle(float angle) {
  if (std::abs(angle) <= kFullTurnDegrees) return angle;
  const float rest = std::fmod(angle, kFullTurnDegrees);
  // 725 becomes 5 and -725 becomes -5, but 720 becomes 360 rather than 0, so a limit of 360 can
  // still be reached.
  return rest == 0 ? std::copysign(kFullTurnDegrees, angle) : rest;
}

float CameraFollowAgent::ClampAngle(float angle, float min, float max) {
  return std::max(min, std::min(NormalAngle(angle), max));
}

Vector3 CameraFollowAgent::GetCameraPosition(Vector3 followPos, float pitch, float yaw, float distance) {
  // With both angles 0 and a distance of 5, the camera stands 5 behind the point along z.
  return followPos + Quaternion::Euler({pitch, yaw, 0}) * Vector3{0, 0, -distance};
}

Vector3 CameraFollowAgent::CameraLookAtPositon() const {
  return m_followActor ? m_followActor->Position() + Vector3::Up() * m_height : Vector3();
}

bool CameraFollowAgent::IsHeldByGround() const {
  const Vector3 camera = m_cameraView.CameraTrans()->Position();
  return m_distance > kNearestForGround && camera.y <= CameraLookAtPositon().y &&
         Physics::LineCast(camera, camera - Vector3::Up() * m_camBottomDistance, m_cameraColliderLayer);
}

void CameraFollowAgent::HandleInput(float xMove, float yMove, float deltaScroll, bool smooth) {
  if (!m_cameraView.CameraTrans()) return;
  m_smooth = smooth;
  const bool isHeld = IsHeldByGround();
  m_yaw.target += xMove;
  // A positive yMove lowers the pitch and with it the camera. While the ground holds it, only
  // drags that raise it count.
  if (!isHeld || yMove < 0) m_pitch.target -= yMove;
  m_pitch.target = ClampAngle(m_pitch.target, m_mouseYMin, m_mouseYMax);
  for (auto* angle : {&m_yaw, &m_pitch}) {
    auto& [target, eased, velocity] = *angle;
    eased = smooth ? SmoothDamp(eased, target, velocity, m_mouseSmoothingFactor, Clock::Delta()) : target;
  }

  // Both values shift by the same whole turns, so the easing goes on without a spin: eased 365 and
  // target 370 become 5 and 10, still 5 apart.
  const float wholeTurns = NormalAngle(m_yaw.eased) - m_yaw.eased;
  m_yaw.eased += wholeTurns;
  m_yaw.target += wholeTurns;
  // While held, the target is the lower limit, so an eased pitch of 10 with a target of 12 jumps
  // to 12 instead of trailing below it.
  m_pitch.eased = ClampAngle(m_pitch.eased, isHeld ? m_pitch.target : m_mouseYMin, m_mouseYMax);
  m_desiredDistance = LimitDistance(m_desiredDistance - deltaScroll);
}

void CameraFollowAgent::OnPressUp() {
  m_yaw.target = m_yaw.eased;
  m_pitch.target = m_pitch.eased;
}

void CameraFollowAgent::ResetFollow() {
  m_smooth = false;
  m_distance = m_desiredDistance;
}

float CameraFollowAgent::FollowUpdate() {
  Transform* camera = m_cameraView.CameraTrans();
  if (!camera) return m_distance;
  const Vector3 followPos = CameraLookAtPositon();
  m_distance = m_keepsDistance ? m_desiredDistance : FindDistance(followPos);
  // Set only after FindDistance has read it, so a reset skips the easing for one update.
  m_smooth = true;
  camera->SetPosition(GetCameraPosition(followPos, m_pitch.eased, m_yaw.eased, m_distance));
  // Almost on top of the point there is no steady direction to look in, so the old rotation stays.
  if (m_distance > kNearestForTurning) camera->LookAt(followPos);
  return m_distance;
}

float CameraFollowAgent::FindDistance(Vector3 followPos) {
  const float obstacle =
      CheckCameraClipPlane(followPos, GetCameraPosition(followPos, m_pitch.eased, m_yaw.eased, m_desiredDistance));
  const bool isBlocked = obstacle >= 0;
  const float wanted = (isBlocked ? LimitDistance(obstacle) : m_desiredDistance) - m_cameraView.NearDistance();
  // A blocked camera jumps to its new distance, since easing would leave it behind the obstacle
  // for a while. With a clear view it eases from where it really stands.
  if (isBlocked || !m_smooth) return LimitDistance(wanted);
  const float current = (m_cameraView.CameraTrans()->Position() - followPos).Length();
  return LimitDistance(SmoothDamp(current, wanted, m_distanceVel, m_camDistanceSpeed, Clock::Delta()));
}

std::optional<CastHit> CameraFollowAgent::FindObstacle(Vector3 from, Vector3 to) const {
  const std::optional<CastHit> hit = Physics::LineCast(from, to, m_cameraColliderLayer);
  // A first hit on an ignored tag counts as a clear line.
  return hit && !m_ignoredTags.contains(hit->collider->Object().Tag()) ? hit : std::nullopt;
}

float CameraFollowAgent::CheckCameraClipPlane(Vector3 from, Vector3 to) const {
  const std::optional<CastHit> centre = FindObstacle(from, to);
  float distance = centre ? centre->distance - m_cameraView.NearDistance() : kNothingInTheWay;

  const Vector3 right = m_cameraView.CameraTrans()->Right() * m_cameraView.halfPlaneWidth;
  const Vector3 up = m_cameraView.CameraTrans()->Up() * m_cameraView.halfPlaneHeight;
  const ClipPlaneVertexes plane = m_cameraView.GetClipPlaneAt(to);
  // The lower corners, which graze the ground, only shorten a distance that another line has found.
  const std::tuple<Vector3, Vector3, float> corners[] = {{up - right, plane.UpperLeft, 0},
                                                         {up + right, plane.UpperRight, 0},
                                                         {-up - right, plane.LowerLeft, kNothingInTheWay},
                                                         {-up + right, plane.LowerRight, kNothingInTheWay}};
  for (const auto& [offset, corner, unsetBelow] : corners) {
    const std::optional<CastHit> hit = FindObstacle(from + offset, corner);
    // With nothing found yet the distance is -1: an upper corner's hit passes the first test, as
    // -1 < 0, while a lower one fails both. Once the distance is 5, a hit at 3 on any corner
    // shortens it. Taking the offset off the hit point measures from the centre again.
    if (hit && (distance < unsetBelow || distance > hit->distance)) distance = (hit->point - offset - from).Length();
  }
  return distance;
}

}  // namespace TzGame
