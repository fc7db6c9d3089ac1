/*
 * Measures, orders, prints and creates outlines; the sign of the area is what decides their
 * direction.
 */
#include "QorFixLib/Physics2D/Vertices.h"

#include <algorithm>

#include "QorFixLib/Physics2D/Geometry.h"

namespace BattleCore::Physics2D {

FP GetSignedArea(const Vertices& vertices) {
  if (vertices.size() < 3) return 0;
  FP doubledArea;
  for (int i = 0; i < std::ssize(vertices); ++i) {
    // Sums the cross products of neighbouring corners: (0,0), (1,0), (1,1), (0,1) give 0 + 1 + 1 +
    // 0 = 2, so area 1.
    doubledArea += MathUtils::Cross(vertices[i], vertices[NextIndex(vertices, i)]);
  }
  return doubledArea / 2;
}

void ForceCounterClockWise(Vertices& vertices) {
  if (vertices.size() >= 3 && !IsCounterClockWise(vertices)) std::reverse(vertices.begin(), vertices.end());
}

std::string ToString(const Vertices& vertices) {
  std::string text;
  for (const TSVector2 vertex : vertices) text += (text.empty() ? "" : " ") + vertex.ToString();
  return text;
}

Vertices CreateRectangle(TSVector2 size) {
  const TSVector2 half = size * FP::Half;
  // Size (4,2) starts at (-2,-1) and goes on to (2,-1).
  return {{-half.x, -half.y}, {half.x, -half.y}, {half.x, half.y}, {-half.x, half.y}};
}

}  // namespace BattleCore::Physics2D
