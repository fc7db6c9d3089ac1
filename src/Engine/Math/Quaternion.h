// Rotations. Angles are degrees; Euler angles turn by roll (z), then pitch (x), then yaw (y).
#pragma once

#include <numbers>

#include "Engine/Math/Vector.h"

namespace Engine {

inline constexpr float kRadiansPerDegree = std::numbers::pi_v<float> / 180;

struct Quaternion {
  float x = 0, y = 0, z = 0, w = 1;

  static Quaternion AngleAxis(float degrees, Vector3 axis);
  static Quaternion Euler(Vector3 degrees);
  // Turns the z axis to `forward`; no rotation for a zero vector.
  static Quaternion LookRotation(Vector3 forward, Vector3 up = Vector3::Up());

  bool operator==(const Quaternion&) const = default;
  // First `other`, then this.
  Quaternion operator*(const Quaternion& other) const;
  Vector3 operator*(Vector3 vector) const;

  Quaternion Inverse() const { return {-x, -y, -z, w}; }
  // Each from 0 to 360.
  Vector3 EulerAngles() const;
};

}  // namespace Engine
