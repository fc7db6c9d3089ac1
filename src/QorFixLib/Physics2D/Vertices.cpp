#include "QorFixLib/Physics2D/Vertices.h"

#include <algorithm>

#include "QorFixLib/Physics2D/Geometry.h"

namespace BattleCore::Physics2D {

void ForceCounterClockWise(Vertices& vertices) {
  if (vertices.size() < 3) return;
  FP doubledArea;
  for (int i = 0; i < std::ssize(vertices); ++i) {
    doubledArea += MathUtils::Cross(vertices[i], vertices[NextIndex(vertices, i)]);
  }
  if (doubledArea <= 0) std::reverse(vertices.begin(), vertices.end());
}

Vertices CreateRectangle(TSVector2 size) {
  const TSVector2 half = size * FP::Half;
  return {{-half.x, -half.y}, {half.x, -half.y}, {half.x, half.y}, {-half.x, half.y}};
}

}  // namespace BattleCore::Physics2D
