/*
 * Works out where a circle at rest touches a shape, and along which normal. Two circles are
 * compared directly in the world. For a polygon or an edge, the circle's center is brought into
 * the shape's frame, a manifold names the touched face or point there, and ToWorld turns it into a
 * contact. A distance equal to the sum of both radii still counts as a touch.
 */
#include "QorFixLib/Physics2D/Contact.h"

namespace BattleCore::Physics2D {

using namespace MathUtils;

namespace {

struct Disc {
  TSVector2 center;
  FP radius;
};

// The touched feature in the shape's frame: a face, by a point on it and its normal, or a bare point.
struct Manifold {
  TSVector2 point;
  std::optional<TSVector2> faceNormal;
};

// The normal leads from a to b.
Contact BetweenDiscs(Disc a, Disc b) {
  const TSVector2 offset = b.center - a.center;
  // Centers that nearly coincide give no usable direction, so the normal falls back to the right.
  const TSVector2 normal = offset.LengthSquared() > Settings::EpsilonSqr ? offset.normalized() : TSVector2::right;
  return {Middle(a.center + a.radius * normal, b.center - b.radius * normal), normal, true};
}

bool IsWithin(TSVector2 a, TSVector2 b, FP reach) { return TSVector2::DistanceSquared(a, b) <= reach * reach; }

std::optional<Manifold> CollidePolygonAndCircle(const Shape& polygon, TSVector2 center, FP reach) {
  const Vertices& vertices = polygon.AllVertices();
  FP separation = FP::MinValue;
  int face = 0;
  for (int i = 0; i < std::ssize(vertices); ++i) {
    const FP gap = Dot(polygon.Normal(i), center - vertices[i]);
    // The polygon is convex, so one face that is farther away than the reach rules out a touch.
    if (gap > reach) return std::nullopt;
    if (gap > separation) {
      separation = gap;
      face = i;
    }
  }

  const TSVector2 first = vertices[face];
  const TSVector2 second = vertices[NextIndex(vertices, face)];
  const Manifold onFace{Middle(first, second), polygon.Normal(face)};
  // Epsilon is negative, so this takes a center that lies behind every face. The least deep face
  // wins, and the first of equal ones.
  if (separation < Settings::Epsilon) return onFace;

  const auto onCorner = [&](TSVector2 corner) -> std::optional<Manifold> {
    if (!IsWithin(center, corner, reach)) return std::nullopt;
    // A polygon's corner passes on a normal, so ToWorld treats it like a face, unlike the bare end
    // of an edge.
    return Manifold{corner, (center - corner).normalized()};
  };
  if (Dot(center - first, second - first) <= 0) return onCorner(first);
  if (Dot(center - second, first - second) <= 0) return onCorner(second);
  if (Dot(center - onFace.point, polygon.Normal(face)) > reach) return std::nullopt;
  return onFace;
}

// Beyond the edge's ends, a neighbouring edge that faces the circle owns the contact.
std::optional<Manifold> CollideEdgeAndCircle(const Vertices& line, int edge, TSVector2 center, FP reach) {
  const TSVector2 start = line[edge];
  const TSVector2 end = line[edge + 1];
  const TSVector2 side = end - start;
  const FP beforeEnd = Dot(side, end - center);
  const FP afterStart = Dot(side, center - start);

  if (afterStart <= 0) {
    // The product is positive when the center lies back along the previous edge. That edge reports
    // the touch itself, so a shared vertex is not reported for both.
    const bool previousOwnsIt = edge > 0 && Dot(start - line[edge - 1], start - center) > 0;
    if (previousOwnsIt || !IsWithin(center, start, reach)) return std::nullopt;
    return Manifold{start, std::nullopt};
  }
  if (beforeEnd <= 0) {
    const bool nextOwnsIt = edge + 2 < std::ssize(line) && Dot(line[edge + 2] - end, center - end) > 0;
    if (nextOwnsIt || !IsWithin(center, end, reach)) return std::nullopt;
    return Manifold{end, std::nullopt};
  }

  // The two products add up to the squared length, so they weigh the ends. With start (0, 0), end
  // (4, 0) and center (1, 1) they are 12 and 4, and the nearest point is (1, 0).
  const TSVector2 nearest = (FP::One / side.LengthSquared()) * (beforeEnd * start + afterStart * end);
  if (!IsWithin(center, nearest, reach)) return std::nullopt;
  const TSVector2 left = TurnLeft(side);
  // Edges are solid from both sides: the normal turns towards the center. The start serves as well
  // as the nearest point, since ToWorld only measures along the normal.
  return Manifold{start, (Dot(left, center - start) < 0 ? -left : left).normalized()};
}

Contact ToWorld(const Manifold& manifold, FP shapeRadius, const Transform& xf, Disc circle) {
  const TSVector2 onShape = Mul(xf, manifold.point);
  if (!manifold.faceNormal) return BetweenDiscs({onShape, shapeRadius}, circle);

  const TSVector2 normal = Mul(xf.q, *manifold.faceNormal);
  // With the center 1 above the face, a shape radius of 0.01 and a circle radius of 0.5, the
  // surfaces lie at 0.01 and 0.5, and the contact at 0.255.
  const TSVector2 shapeSurface = circle.center + (shapeRadius - Dot(circle.center - onShape, normal)) * normal;
  const TSVector2 circleSurface = circle.center - circle.radius * normal;
  return {Middle(shapeSurface, circleSurface), normal, *manifold.faceNormal == TSVector2::zero};
}

}  // namespace

std::optional<Contact> FindContact(TSVector2 center, FP radius, const Shape& shape, const Transform& xf, int child) {
  const FP reach = shape.Radius() + radius;
  if (shape.Type() == ShapeType::Circle) {
    if (!IsWithin(xf.p, center, reach)) return std::nullopt;
    // The cast circle goes in first, so the normal leads towards the shape and has to be flipped.
    // For centers that coincide it therefore points left.
    Contact contact = BetweenDiscs({center, radius}, {xf.p, shape.Radius()});
    contact.normal = -contact.normal;
    return contact;
  }

  const TSVector2 localCenter = MulT(xf, center);
  const std::optional<Manifold> manifold = shape.Type() == ShapeType::Polygon
                                               ? CollidePolygonAndCircle(shape, localCenter, reach)
                                               : CollideEdgeAndCircle(shape.AllVertices(), child, localCenter, reach);
  if (!manifold) return std::nullopt;
  return ToWorld(*manifold, shape.Radius(), xf, {center, radius});
}

}  // namespace BattleCore::Physics2D
