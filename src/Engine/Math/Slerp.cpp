#include "Engine/Math/Slerp.h"

#include "Engine/Math/Blend.h"

namespace Engine {

Quaternion Slerp(Quaternion from, Quaternion to, float share) {
  const Quaternion turn = to * from.Inverse();
  const Vector3 axis = Vector3{turn.x, turn.y, turn.z} * (turn.w < 0 ? -1.f : 1.f);
  if (share >= 1 || axis.Length() <= kShortestDirection) return to;
  const float degrees = 2 * std::atan2(axis.Length(), std::abs(turn.w)) / kRadiansPerDegree;
  return Quaternion::AngleAxis(degrees * Clamp01(share), axis) * from;
}

Vector3 Slerp(Vector3 from, Vector3 to, float share) {
  const Vector3 start = from.Normalized(), end = to.Normalized();
  if (start == Vector3() || end == Vector3()) return Lerp(from, to, share);
  Vector3 axis = Cross(start, end);
  const float degrees = std::atan2(axis.Length(), Dot(start, end)) / kRadiansPerDegree;
  // Opposite directions leave the way open: one that is level stays level.
  if (axis.Length() <= kShortestDirection) axis = Quaternion::LookRotation(start) * Vector3::Up();
  return Quaternion::AngleAxis(degrees * Clamp01(share), axis) * start * Lerp(from.Length(), to.Length(), share);
}

}  // namespace Engine
