// The points of an outline, in order.
#pragma once

#include <string>
#include <vector>

#include "QorFixLib/TSVector2.h"

namespace BattleCore::Physics2D {

using Vertices = std::vector<TSVector2>;

// The index after this one; the first follows the last.
inline int NextIndex(const Vertices& vertices, int index) { return index + 1 < std::ssize(vertices) ? index + 1 : 0; }

// 0 for fewer than three points.
FP GetSignedArea(const Vertices& vertices);
inline bool IsCounterClockWise(const Vertices& vertices) { return GetSignedArea(vertices) > 0; }
// Reverses an outline of three or more points unless it has a positive area.
void ForceCounterClockWise(Vertices& vertices);

std::string ToString(const Vertices& vertices);

// Counter-clockwise around the origin.
Vertices CreateRectangle(TSVector2 size);

}  // namespace BattleCore::Physics2D
