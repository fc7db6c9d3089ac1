// The two axes of the interface, and the nine places at which something can stand in a rectangle.
#pragma once

#include "Engine/Math/Vector.h"
#include "QorProtoBase/NamedEnum.h"

namespace Engine {

NAMED_ENUM(Axis, int, Horizontal, Vertical);

inline float& On(Vector2& vector, Axis axis) { return axis == Axis::Horizontal ? vector.x : vector.y; }
inline float On(const Vector2& vector, Axis axis) { return axis == Axis::Horizontal ? vector.x : vector.y; }

NAMED_ENUM(Alignment, int, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft,
           LowerCenter, LowerRight);

// 0, 1 or 2, from the left and from the top.
inline int ColumnOf(Alignment alignment) { return static_cast<int>(alignment) % 3; }
inline int RowOf(Alignment alignment) { return static_cast<int>(alignment) / 3; }
inline Alignment AlignmentAt(int column, int row) { return static_cast<Alignment>(row * 3 + column); }

// The shares of the spare room that lie to the left of and above what is aligned.
inline Vector2 LeadingShare(Alignment alignment) {
  return Vector2{static_cast<float>(ColumnOf(alignment)), static_cast<float>(RowOf(alignment))} / 2;
}

}  // namespace Engine
