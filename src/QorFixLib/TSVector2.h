// A point or direction in a plane; on the ground, (x, y) stands for the world's (x, 0, y).
#pragma once

#include <string>

#include "QorFixLib/TSMath.h"
#include "QorFixLib/TSVector.h"

namespace BattleCore {

struct TSVector2 {
  static const TSVector2 zero, one, left, right, up, down;

  FP x;
  FP y;

  constexpr TSVector2() = default;
  constexpr TSVector2(FP x, FP y) : x(x), y(y) {}
  constexpr explicit TSVector2(FP both) : x(both), y(both) {}
  static TSVector2 FromFloat(float x, float y) { return {FP::FromFloat(x), FP::FromFloat(y)}; }

  void Normalize() { *this = normalized(); }

  constexpr FP LengthSquared() const { return Dot(*this, *this); }
  FP magnitude() const { return FP::Sqrt(LengthSquared()); }
  // Zero stays zero; a vector so short that its squared length is 0 comes back negated.
  TSVector2 normalized() const { return *this * (FP::One / magnitude()); }
  // Gives (x, y, 0), which is not the point on the ground: see FromGround.
  constexpr TSVector ToTSVector() const { return {x, y, 0}; }
  std::string ToString() const;
  constexpr int32_t GetHashCode() const { return (x + y).AsInt(); }

  friend constexpr bool operator==(const TSVector2&, const TSVector2&) = default;
  friend constexpr TSVector2 operator-(TSVector2 v) { return {-v.x, -v.y}; }
  friend constexpr TSVector2 operator+(TSVector2 a, TSVector2 b) { return {a.x + b.x, a.y + b.y}; }
  friend constexpr TSVector2 operator-(TSVector2 a, TSVector2 b) { return {a.x - b.x, a.y - b.y}; }
  friend constexpr TSVector2 operator*(TSVector2 v, FP scale) { return {v.x * scale, v.y * scale}; }
  friend constexpr TSVector2 operator*(FP scale, TSVector2 v) { return v * scale; }
  constexpr TSVector2& operator+=(TSVector2 other) { return *this = *this + other; }
  constexpr TSVector2& operator-=(TSVector2 other) { return *this = *this - other; }

  static constexpr FP Dot(TSVector2 a, TSVector2 b) { return a.x * b.x + a.y * b.y; }
  static constexpr FP DistanceSquared(TSVector2 a, TSVector2 b) { return (a - b).LengthSquared(); }
  static constexpr TSVector2 Max(TSVector2 a, TSVector2 b) { return {TSMath::Max(a.x, b.x), TSMath::Max(a.y, b.y)}; }
  static constexpr TSVector2 Min(TSVector2 a, TSVector2 b) { return {TSMath::Min(a.x, b.x), TSMath::Min(a.y, b.y)}; }
};

inline constexpr TSVector2 TSVector2::zero{0, 0};
inline constexpr TSVector2 TSVector2::one{1, 1};
inline constexpr TSVector2 TSVector2::left{-1, 0};
inline constexpr TSVector2 TSVector2::right{1, 0};
inline constexpr TSVector2 TSVector2::up{0, 1};
inline constexpr TSVector2 TSVector2::down{0, -1};

// From the world to the ground plane and back.
constexpr TSVector2 ToGround(const TSVector& world) { return {world.x, world.z}; }
constexpr TSVector FromGround(TSVector2 ground, FP height = 0) { return {ground.x, height, ground.y}; }

}  // namespace BattleCore
