// The distance from a point to a convex shape, by the Gilbert-Johnson-Keerthi method.
#pragma once

#include <span>

#include "QorFixLib/Physics2D/Geometry.h"

namespace BattleCore::Physics2D {

struct DistanceOutput {
  // 0 for a point inside.
  FP distance;
  // The vertices of the nearest feature: a corner has one, a face two.
  int vertexCount = 0;
  int vertex[2] = {};
};

// The index of the vertex that lies farthest in the direction; the first of equal ones.
int GetSupport(std::span<const TSVector2> vertices, TSVector2 direction);

DistanceOutput ComputeDistance(TSVector2 point, std::span<const TSVector2> vertices, const Transform& xf);

}  // namespace BattleCore::Physics2D
