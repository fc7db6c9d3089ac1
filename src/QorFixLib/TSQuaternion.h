// A rotation in the battle's world.
#pragma once

#include <string>

#include "QorFixLib/TSMatrix.h"
#include "QorFixLib/TSVector.h"

namespace BattleCore {

// Adding or scaling does not keep the unit length that rotating a vector needs, so operator+ and
// Multiply are steps of a blend and not rotations in themselves.
struct TSQuaternion {
  // The quarter turns are Euler(0, -90, 0) and Euler(0, 90, 0).
  static const TSQuaternion identity, Left90Rotate, Right90Rotate;

  FP x;
  FP y;
  FP z;
  FP w;

  constexpr TSQuaternion() = default;
  constexpr TSQuaternion(FP x, FP y, FP z, FP w) : x(x), y(y), z(z), w(w) {}

  // In degrees.
  static TSQuaternion Euler(FP x, FP y, FP z);
  // In radians.
  static TSQuaternion CreateFromYawPitchRoll(FP yaw, FP pitch, FP roll);
  // The rows must be perpendicular unit axes, as LookAt returns them; columns in their place would
  // give the inverse rotation.
  static TSQuaternion CreateFromMatrix(const TSMatrix& matrix);
  // A zero direction gives (0.5, 0, 0, 0), which is no rotation at all.
  static TSQuaternion LookRotation(const TSVector& forward);
  // The target is taken by value because its sign may be flipped inside.
  static TSQuaternion RotateTowards(const TSQuaternion& from, TSQuaternion to, FP maxDegreesDelta);

  static constexpr FP Dot(const TSQuaternion& a, const TSQuaternion& b) {
    return a.w * b.w + a.x * b.x + a.y * b.y + a.z * b.z;
  }
  static constexpr TSQuaternion Multiply(const TSQuaternion& q, FP scale) {
    return {q.x * scale, q.y * scale, q.z * scale, q.w * scale};
  }
  std::string ToString() const;

  // Compares the components exactly, so a quaternion and its negation differ although they turn a
  // vector alike.
  friend constexpr bool operator==(const TSQuaternion&, const TSQuaternion&) = default;
  friend constexpr TSQuaternion operator+(const TSQuaternion& a, const TSQuaternion& b) {
    return {a.x + b.x, a.y + b.y, a.z + b.z, a.w + b.w};
  }
  friend TSQuaternion operator*(const TSQuaternion& a, const TSQuaternion& b);
  friend TSVector operator*(const TSQuaternion& q, const TSVector& v);
};

inline constexpr TSQuaternion TSQuaternion::identity{0, 0, 0, 1};
// The raw value over 2^32 is about 0.7071, the sine and cosine of 45 degrees, half of the quarter
// turn. The LL suffix matters: without it the literal is a 32-bit unsigned number, and its
// negation would wrap to a positive one.
inline constexpr TSQuaternion TSQuaternion::Left90Rotate{0, FP::FromRaw(-0xB504F333LL), 0, FP::FromRaw(0xB504F333)};
inline constexpr TSQuaternion TSQuaternion::Right90Rotate{0, FP::FromRaw(0xB504F333), 0, FP::FromRaw(0xB504F333)};

}  // namespace BattleCore
