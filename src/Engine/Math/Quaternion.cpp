#include "Engine/Math/Quaternion.h"

#include <algorithm>

namespace Engine {
namespace {

// Closer to straight up or down than this, yaw and roll are one and the same turn.
constexpr float kSteepestPitchSine = 0.999999f;

float PositiveDegrees(float radians) { return std::fmod(radians / kRadiansPerDegree + 360, 360.0f); }

}  // namespace

Quaternion Quaternion::AngleAxis(float degrees, Vector3 axis) {
  const Vector3 unit = axis.Normalized();
  if (unit == Vector3()) return {};
  const float half = degrees * kRadiansPerDegree / 2;
  const Vector3 turn = unit * std::sin(half);
  return {turn.x, turn.y, turn.z, std::cos(half)};
}

Quaternion Quaternion::Euler(Vector3 degrees) {
  return AngleAxis(degrees.y, Vector3::Up()) * AngleAxis(degrees.x, Vector3::Right()) *
         AngleAxis(degrees.z, Vector3::Forward());
}

Quaternion Quaternion::LookRotation(Vector3 forward, Vector3 up) {
  forward = forward.Normalized();
  if (forward == Vector3()) return {};
  const float pitch = std::atan2(-forward.y, std::hypot(forward.x, forward.z));
  const float yaw = std::atan2(forward.x, forward.z);
  const Quaternion aim = Euler(Vector3{pitch, yaw, 0} / kRadiansPerDegree);

  const Vector2 upSeenAlongAim = (aim.Inverse() * up).XY();
  if (upSeenAlongAim.Length() < kShortestDirection) return aim;
  return aim * AngleAxis(std::atan2(-upSeenAlongAim.x, upSeenAlongAim.y) / kRadiansPerDegree, Vector3::Forward());
}

Quaternion Quaternion::operator*(const Quaternion& other) const {
  const Vector3 a{x, y, z};
  const Vector3 b{other.x, other.y, other.z};
  const Vector3 turn = b * w + a * other.w + Cross(a, b);
  return {turn.x, turn.y, turn.z, w * other.w - Dot(a, b)};
}

Vector3 Quaternion::operator*(Vector3 vector) const {
  const Vector3 turn{x, y, z};
  const Vector3 sideways = Cross(turn, vector) * 2;
  return vector + sideways * w + Cross(turn, sideways);
}

Vector3 Quaternion::EulerAngles() const {
  const Vector3 right = *this * Vector3::Right();
  const Vector3 up = *this * Vector3::Up();
  const Vector3 forward = *this * Vector3::Forward();
  const float pitch = PositiveDegrees(std::atan2(-forward.y, std::hypot(forward.x, forward.z)));
  if (std::abs(forward.y) > kSteepestPitchSine) return {pitch, PositiveDegrees(std::atan2(-right.z, right.x)), 0};
  return {pitch, PositiveDegrees(std::atan2(forward.x, forward.z)), PositiveDegrees(std::atan2(right.y, up.y))};
}

}  // namespace Engine
