/*
 * Springs the camera toward an actor along z and, within a width limit, along x. Each call takes
 * one frame's step; the two velocity members carry the motion from call to call, so one object
 * should serve one camera.
 */
#include "GameBase/camera/CameraSmooth.h"

#include "Engine/Frame/Clock.h"
#include "Engine/Math/Blend.h"

namespace TzGame {
namespace {

constexpr float kFollowSeconds = 0.2f;
constexpr float kFarthestBehind = 0.5f;

float ShrunkOffset(float offset, float& velocity) {
  // SmoothDamp reads and rewrites the velocity, so a NaN would spread to every later step.
  if (std::isnan(velocity)) velocity = 0;
  return std::clamp(SmoothDamp(offset, 0.0f, velocity, kFollowSeconds, Clock::Delta()), -kFarthestBehind,
                    kFarthestBehind);
}

}  // namespace

void CameraSmooth::SmootFollowCamera(Transform* cameraTrans, const Transform* followActorTrans, float widthLimit) {
  if (!cameraTrans || !followActorTrans) return;
  const Vector3 camera = cameraTrans->Position(), actor = followActorTrans->Position();
  // The offset from the actor is damped toward zero, then clamped: a camera still 2 behind after
  // damping lands 0.5 behind.
  const float z = actor.z + ShrunkOffset(camera.z - actor.z, m_currVel);
  const float x =
      widthLimit > 0 ? std::clamp(actor.x + ShrunkOffset(camera.x - actor.x, m_currVelX), -widthLimit, widthLimit) : 0;
  cameraTrans->SetPosition({x, camera.y, z});
}

}  // namespace TzGame
