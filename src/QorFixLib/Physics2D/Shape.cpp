/*
 * Builds the four kinds of shape and finds where a ray enters them. The factories pass through one
 * constructor, which derives a normal for each vertex and the local bounds; the ray casts rely on
 * both the vertex order and these normals. RayCast picks the method by type: a circle is solved
 * around its centre, while the others take the ray into the shape's frame and turn only the normal
 * back.
 */
#include "QorFixLib/Physics2D/Shape.h"

#include <algorithm>

namespace BattleCore::Physics2D {

using namespace MathUtils;

namespace {

AABB BoundsOf(std::span<const TSVector2> vertices, const Transform& xf) {
  // Starts inside out, so that the first vertex sets all sides; without vertices it stays that
  // way.
  AABB bounds{TSVector2(FP::MaxValue), TSVector2(FP::MinValue)};
  for (const TSVector2 vertex : vertices) {
    const TSVector2 point = Mul(xf, vertex);
    bounds = AABB::Combine(bounds, {point, point});
  }
  return bounds;
}

}  // namespace

Shape::Shape(ShapeType type, FP radius, Vertices vertices)
    : m_type(type), m_radius(radius), m_vertices(std::move(vertices)), m_localBounds(BoundsOf(m_vertices, {})) {
  for (int i = 0; i < std::ssize(m_vertices); ++i) {
    // The edge from (0,0) to (1,0) gets (0,-1). The last vertex's normal belongs to the edge back
    // to the first, which a chain does not have.
    m_normals.push_back(TurnRight(m_vertices[NextIndex(m_vertices, i)] - m_vertices[i]).normalized());
  }
}

Shape Shape::Circle(FP radius) { return {ShapeType::Circle, radius, {TSVector2::zero}}; }

Shape Shape::Edge(TSVector2 vertex1, TSVector2 vertex2) {
  return {ShapeType::Edge, Settings::PolygonRadius, {vertex1, vertex2}};
}

Shape Shape::Polygon(Vertices vertices) {
  // Normals point to the right of each edge, so they face outward only in this order;
  // RayCastPolygon depends on that.
  ForceCounterClockWise(vertices);
  return {ShapeType::Polygon, Settings::PolygonRadius, std::move(vertices)};
}

Shape Shape::Chain(Vertices vertices) { return {ShapeType::Chain, Settings::PolygonRadius, std::move(vertices)}; }

int Shape::ChildCount() const {
  // Four vertices make three children; the maximum keeps an empty chain at 0 instead of -1.
  return m_type == ShapeType::Chain ? std::max(static_cast<int>(m_vertices.size()) - 1, 0) : 1;
}

std::span<const TSVector2> Shape::ChildVertices(int child) const {
  const std::span<const TSVector2> all = m_vertices;
  return m_type == ShapeType::Chain ? all.subspan(child, 2) : all;
}

AABB Shape::ComputeAABB(const Transform& xf, int child) const {
  const AABB bounds = BoundsOf(ChildVertices(child), xf);
  return m_type == ShapeType::Chain ? bounds : bounds.Widened(m_radius);
}

std::optional<RayCastOutput> Shape::RayCast(const RayCastInput& input, const Transform& xf, int child) const {
  if (m_type == ShapeType::Circle) return RayCastCircle(input, xf.p);
  if (m_type == ShapeType::Polygon) return RayCastPolygon(input, xf);
  return RayCastEdge(input, xf, child);
}

std::optional<FP> CircleEntry(TSVector2 start, TSVector2 segment, FP radius) {
  const FP along = Dot(start, segment);
  const FP lengthSquared = segment.LengthSquared();
  // The smaller root of the quadratic, left undivided. Start (-5,0), segment (10,0) and radius 1
  // give along -50 and discriminant 100, so the result is 40, or 0.4 of the segment.
  const FP discriminant = along * along - lengthSquared * (start.LengthSquared() - radius * radius);
  if (discriminant < 0 || lengthSquared < Settings::Epsilon) return std::nullopt;
  return -(along + FP::Sqrt(discriminant));
}

std::optional<RayCastOutput> Shape::RayCastCircle(const RayCastInput& input, TSVector2 center) const {
  const TSVector2 start = input.Point1 - center;
  const TSVector2 segment = input.Point2 - input.Point1;
  const std::optional<FP> entry = CircleEntry(start, segment, m_radius);
  // Compares in the same undivided units, so the division below runs only for a real hit.
  if (!entry || *entry < 0 || *entry > input.MaxFraction * segment.LengthSquared()) return std::nullopt;
  const FP fraction = *entry / segment.LengthSquared();
  return RayCastOutput{fraction, (start + fraction * segment).normalized()};
}

// Clips the ray against the half-plane of each edge in turn.
std::optional<RayCastOutput> Shape::RayCastPolygon(const RayCastInput& input, const Transform& xf) const {
  const TSVector2 start = MulT(xf, input.Point1);
  // Moving and turning the ray does not change fractions along it, so they hold in the world as
  // well.
  const TSVector2 segment = MulT(xf, input.Point2) - start;
  FP lower = 0;
  FP upper = input.MaxFraction;
  std::optional<size_t> entryEdge;
  for (size_t i = 0; i < m_vertices.size(); ++i) {
    const FP numerator = Dot(m_normals[i], m_vertices[i] - start);
    const FP denominator = Dot(m_normals[i], segment);
    if (denominator == 0 && numerator < 0) return std::nullopt;
    // The ray enters this half-plane. Multiplying by the negative denominator turns the comparison
    // round, so this asks whether the entry lies beyond `lower`. From (-5,0) to (5,0) against a
    // square from -1 to 1, the left edge raises it to 0.4 and the right one lowers `upper` to 0.6.
    if (denominator < 0 && numerator < lower * denominator) {
      lower = numerator / denominator;
      entryEdge = i;
    } else if (denominator > 0 && numerator < upper * denominator) {
      upper = numerator / denominator;
    }
    if (upper < lower) return std::nullopt;
  }
  // No edge raised `lower`, as when the ray starts inside.
  if (!entryEdge) return std::nullopt;
  return RayCastOutput{lower, Mul(xf.q, m_normals[*entryEdge])};
}

std::optional<RayCastOutput> Shape::RayCastEdge(const RayCastInput& input, const Transform& xf, int edge) const {
  const TSVector2 start = MulT(xf, input.Point1);
  const TSVector2 segment = MulT(xf, input.Point2) - start;
  const FP numerator = Dot(m_normals[edge], m_vertices[edge] - start);
  const FP denominator = Dot(m_normals[edge], segment);
  if (denominator == 0) return std::nullopt;
  const FP fraction = numerator / denominator;
  if (fraction < 0 || fraction > input.MaxFraction) return std::nullopt;

  const TSVector2 side = m_vertices[edge + 1] - m_vertices[edge];
  // Guards the division by the squared length below.
  if (side.LengthSquared() == 0) return std::nullopt;
  const FP alongSide = Dot(start + fraction * segment - m_vertices[edge], side) / side.LengthSquared();
  if (alongSide < 0 || alongSide > 1) return std::nullopt;

  const TSVector2 normal = Mul(xf.q, m_normals[edge]);
  // A positive numerator means that the ray starts behind the edge, so the normal is flipped to
  // face the start.
  return RayCastOutput{fraction, numerator > 0 ? -normal : normal};
}

}  // namespace BattleCore::Physics2D
