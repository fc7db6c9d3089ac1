// A point or direction in the battle's world; y points up.
#pragma once

#include <string>

#include "QorFixLib/FP.h"

namespace BattleCore {

struct TSVector {
  // These are only declared here, because the type is still incomplete inside its own body; the
  // definitions follow the struct.
  static const TSVector zero, one, left, right, up, down, back, forward, MinValue, MaxValue;
  static constexpr FP ZeroEpsilonSq = FP::Epsilon;

  FP x;
  FP y;
  FP z;

  constexpr TSVector() = default;
  constexpr TSVector(FP x, FP y, FP z) : x(x), y(y), z(z) {}
  // Being explicit, this keeps a single number from silently turning into a vector with three
  // equal components.
  constexpr explicit TSVector(FP all) : x(all), y(all), z(all) {}
  static TSVector FromFloat(float x, float y, float z) {
    return {FP::FromFloat(x), FP::FromFloat(y), FP::FromFloat(z)};
  }

  constexpr void Set(FP newX, FP newY, FP newZ) { *this = {newX, newY, newZ}; }
  constexpr void Negate() { *this = -*this; }
  // A zero vector passes through unchanged, so callers that need a unit length must check for it
  // themselves.
  void Normalize() { *this = normalized(); }

  // Wraps for lengths beyond about 46,000; magnitude() may then throw.
  constexpr FP sqrMagnitude() const { return Dot(*this, *this); }
  FP magnitude() const { return FP::Sqrt(sqrMagnitude()); }
  // Zero stays zero; a vector so short that its squared length is 0 comes back negated.
  TSVector normalized() const { return *this * (FP::One / magnitude()); }
  std::string ToString() const;
  // The exclusive or ignores the order of the components: (1, 2, 3) and (3, 2, 1) share a hash,
  // and two equal components cancel out.
  constexpr int32_t GetHashCode() const { return x.GetHashCode() ^ y.GetHashCode() ^ z.GetHashCode(); }

  // Equality is exact to the last bit, with no tolerance for rounding.
  friend constexpr bool operator==(const TSVector&, const TSVector&) = default;
  friend constexpr TSVector operator-(const TSVector& v) { return {-v.x, -v.y, -v.z}; }
  friend constexpr TSVector operator+(const TSVector& a, const TSVector& b) {
    return {a.x + b.x, a.y + b.y, a.z + b.z};
  }
  friend constexpr TSVector operator-(const TSVector& a, const TSVector& b) {
    return {a.x - b.x, a.y - b.y, a.z - b.z};
  }
  friend constexpr TSVector operator*(const TSVector& v, FP scale) { return {v.x * scale, v.y * scale, v.z * scale}; }
  friend constexpr TSVector operator*(FP scale, const TSVector& v) { return v * scale; }
  friend constexpr TSVector operator/(const TSVector& v, FP scale) { return {v.x / scale, v.y / scale, v.z / scale}; }
  constexpr TSVector& operator+=(const TSVector& other) { return *this = *this + other; }
  constexpr TSVector& operator-=(const TSVector& other) { return *this = *this - other; }
  constexpr TSVector& operator*=(FP scale) { return *this = *this * scale; }
  constexpr TSVector& operator/=(FP scale) { return *this = *this / scale; }

  // For unit vectors this is the cosine of the angle between them, which is what IsSameDir
  // expects.
  static constexpr FP Dot(const TSVector& a, const TSVector& b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
  // The order decides the sign: up crossed with forward gives right, and swapping them gives left.
  // Parallel vectors give zero. LookAt depends on this order for its axes.
  static constexpr TSVector Cross(const TSVector& a, const TSVector& b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
  }
  static FP Distance(const TSVector& a, const TSVector& b) { return (a - b).magnitude(); }
  // Saves the square root; compare it with a squared range. From (0, 0, 0) to (3, 0, 4) it is 25,
  // to be held against 5 * 5. It wraps for far points just as sqrMagnitude does.
  static constexpr FP DistanceSquare(const TSVector& a, const TSVector& b) { return (a - b).sqrMagnitude(); }

  // Takes the dot product of two unit vectors; true within about 16 degrees.
  static constexpr bool IsSameDir(FP dot) { return dot >= 96 * FP::EN2; }

  // Does not clamp: a percent of 2 extrapolates.
  static constexpr TSVector Lerp(const TSVector& from, const TSVector& to, FP percent) {
    // From 10 to 20, a percent of 0.25 gives 12.5; the scale is a fraction, not a number up to
    // 100.
    return from + (to - from) * percent;
  }
  // The normal must have unit length, or the correction is scaled by its squared length. For the
  // direction (1, -1, 0) and the normal up, the dot product is -1, so twice the normal is added
  // and (1, 1, 0) comes out.
  static constexpr TSVector Reflect(const TSVector& direction, const TSVector& normal) {
    return (-2 * Dot(normal, direction)) * normal + direction;
  }
  // The unit direction reached by turning `from` towards `to` by at most that many degrees.
  static TSVector RotateTowards(const TSVector& from, const TSVector& to, FP maxDegree);
};

inline constexpr TSVector TSVector::zero{0, 0, 0};
inline constexpr TSVector TSVector::one{1, 1, 1};
inline constexpr TSVector TSVector::left{-1, 0, 0};
inline constexpr TSVector TSVector::right{1, 0, 0};
inline constexpr TSVector TSVector::up{0, 1, 0};
inline constexpr TSVector TSVector::down{0, -1, 0};
inline constexpr TSVector TSVector::back{0, 0, -1};
// With right on x and up on y, this fixes the axes that LookAt builds and that
// TSVector::RotateTowards turns.
inline constexpr TSVector TSVector::forward{0, 0, 1};
// The single argument fills all three components, so this and MaxValue are corners of the number
// range, too large for the length functions.
inline constexpr TSVector TSVector::MinValue{FP::MinValue};
inline constexpr TSVector TSVector::MaxValue{FP::MaxValue};

}  // namespace BattleCore
