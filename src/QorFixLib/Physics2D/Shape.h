// The form of a collider in its own frame, and where a ray enters it.
#pragma once

#include <optional>
#include <span>

#include "QorFixLib/Physics2D/Geometry.h"
#include "QorFixLib/Physics2D/Vertices.h"

namespace BattleCore::Physics2D {

enum class ShapeType { Circle, Edge, Polygon, Chain };

// The ray ends at MaxFraction of the way from Point1 to Point2.
struct RayCastInput {
  TSVector2 Point1;
  TSVector2 Point2;
  FP MaxFraction = 1;
};

struct RayCastOutput {
  FP Fraction;
  TSVector2 Normal;
};

// A shape consists of convex children: a chain has one for each of its edges, any other shape just one.
class Shape {
 public:
  static Shape Circle(FP radius);
  static Shape Edge(TSVector2 vertex1, TSVector2 vertex2);
  // Needs at least one vertex. No convex hull is taken.
  static Shape Polygon(Vertices vertices);
  // An open line through the vertices.
  static Shape Chain(Vertices vertices);

  ShapeType Type() const { return m_type; }
  FP Radius() const { return m_radius; }
  // A circle has one vertex, its centre.
  const Vertices& AllVertices() const { return m_vertices; }
  // The unit normal to the right of the edge that starts at this vertex: a polygon's outward one.
  TSVector2 Normal(int vertex) const { return m_normals[vertex]; }
  // The box around all vertices in the shape's own frame, without the radius.
  const AABB& LocalBounds() const { return m_localBounds; }

  int ChildCount() const;
  std::span<const TSVector2> ChildVertices(int child) const;
  AABB ComputeAABB(const Transform& xf, int child) const;
  // A ray that starts inside a circle or a polygon misses it. An edge is hit from both sides.
  std::optional<RayCastOutput> RayCast(const RayCastInput& input, const Transform& xf, int child) const;

 private:
  Shape(ShapeType type, FP radius, Vertices vertices);

  std::optional<RayCastOutput> RayCastCircle(const RayCastInput& input, TSVector2 center) const;
  std::optional<RayCastOutput> RayCastPolygon(const RayCastInput& input, const Transform& xf) const;
  std::optional<RayCastOutput> RayCastEdge(const RayCastInput& input, const Transform& xf, int edge) const;

  ShapeType m_type;
  FP m_radius;
  Vertices m_vertices;
  Vertices m_normals;
  AABB m_localBounds;
};

// How far along a segment it enters a circle, in units of the segment's squared length; negative when the circle
// lies behind its start or around it. `start` is taken from the circle's centre. Nothing when the line passes by.
std::optional<FP> CircleEntry(TSVector2 start, TSVector2 segment, FP radius);

}  // namespace BattleCore::Physics2D
