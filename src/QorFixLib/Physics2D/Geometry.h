// The plane geometry and the tolerances that shapes, the tree and the casts share.
#pragma once

#include "QorFixLib/TSVector2.h"

namespace BattleCore::Physics2D {

namespace Settings {
// Negative, like FP::EN12. Results that the server checks depend on it.
inline constexpr FP Epsilon = FP::EN12 * 119'209;
inline constexpr FP EpsilonSqr = Epsilon * Epsilon;
inline constexpr FP AABBExtension = FP::EN1;
inline constexpr FP LinearSlop = 5 * FP::EN3;
// The skin around polygons, edges and chains.
inline constexpr FP PolygonRadius = 2 * LinearSlop;
}  // namespace Settings

// A rotation as its sine and cosine.
struct Rot {
  FP s = 0;
  FP c = 1;

  static constexpr Rot FromForward(TSVector2 forward) { return {forward.y, forward.x}; }
  static Rot FromAngle(FP radians) { return radians == 0 ? Rot{} : Rot{FP::Sin(radians), FP::Cos(radians)}; }
};

struct Transform {
  TSVector2 p;
  Rot q;
};

// Mul leads from a local frame to the world, MulT back.
namespace MathUtils {
constexpr TSVector2 Mul(const Rot& q, TSVector2 v) { return {q.c * v.x - q.s * v.y, q.s * v.x + q.c * v.y}; }
constexpr TSVector2 MulT(const Rot& q, TSVector2 v) { return {q.c * v.x + q.s * v.y, -q.s * v.x + q.c * v.y}; }
constexpr TSVector2 Mul(const Transform& xf, TSVector2 v) { return Mul(xf.q, v) + xf.p; }
constexpr TSVector2 MulT(const Transform& xf, TSVector2 v) { return MulT(xf.q, v - xf.p); }
constexpr FP Dot(TSVector2 a, TSVector2 b) { return TSVector2::Dot(a, b); }
constexpr FP Cross(TSVector2 a, TSVector2 b) { return a.x * b.y - a.y * b.x; }
constexpr TSVector2 Abs(TSVector2 v) { return {FP::Abs(v.x), FP::Abs(v.y)}; }
constexpr TSVector2 TurnLeft(TSVector2 v) { return {-v.y, v.x}; }
constexpr TSVector2 TurnRight(TSVector2 v) { return {v.y, -v.x}; }
constexpr TSVector2 Middle(TSVector2 a, TSVector2 b) { return FP::Half * (a + b); }
// Even between two equal points this can come out one step lower.
constexpr TSVector2 Blend(TSVector2 from, TSVector2 to, FP share) { return (1 - share) * from + share * to; }

// Twice the signed area of the triangle.
constexpr FP Area(TSVector2 a, TSVector2 b, TSVector2 c) {
  return a.x * (b.y - c.y) + b.x * (c.y - a.y) + c.x * (a.y - b.y);
}
}  // namespace MathUtils

// An axis-aligned box; its border belongs to it.
struct AABB {
  TSVector2 LowerBound;
  TSVector2 UpperBound;

  static constexpr AABB Around(TSVector2 a, TSVector2 b) { return {TSVector2::Min(a, b), TSVector2::Max(a, b)}; }
  static constexpr AABB Combine(const AABB& a, const AABB& b) {
    return {TSVector2::Min(a.LowerBound, b.LowerBound), TSVector2::Max(a.UpperBound, b.UpperBound)};
  }
  static constexpr bool TestOverlap(const AABB& a, const AABB& b) {
    return b.LowerBound.x <= a.UpperBound.x && a.LowerBound.x <= b.UpperBound.x && b.LowerBound.y <= a.UpperBound.y &&
           a.LowerBound.y <= b.UpperBound.y;
  }

  constexpr TSVector2 Center() const { return MathUtils::Middle(LowerBound, UpperBound); }
  constexpr TSVector2 Extents() const { return FP::Half * (UpperBound - LowerBound); }
  constexpr FP Perimeter() const { return 2 * ((UpperBound.x - LowerBound.x) + (UpperBound.y - LowerBound.y)); }
  constexpr AABB Widened(FP margin) const { return {LowerBound - TSVector2(margin), UpperBound + TSVector2(margin)}; }
  constexpr bool Contains(const AABB& other) const {
    return LowerBound.x <= other.LowerBound.x && LowerBound.y <= other.LowerBound.y &&
           other.UpperBound.x <= UpperBound.x && other.UpperBound.y <= UpperBound.y;
  }

  // How far the box stays clear of the line through the point, in lengths of the line's normal; not above 0 on it.
  constexpr FP SeparationFromLine(TSVector2 point, TSVector2 normal) const {
    return FP::Abs(MathUtils::Dot(normal, point - Center())) - MathUtils::Dot(MathUtils::Abs(normal), Extents());
  }
};

}  // namespace BattleCore::Physics2D
