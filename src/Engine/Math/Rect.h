// An upright rectangle, given by its corner with the smallest x and y.
#pragma once

#include "Engine/Math/Vector.h"

namespace Engine {

struct Sides {
  float left = 0, right = 0;
};

struct Rect {
  float x = 0, y = 0, width = 0, height = 0;

  static constexpr Rect Between(Vector2 min, Vector2 max) { return {min.x, min.y, max.x - min.x, max.y - min.y}; }

  bool operator==(const Rect&) const = default;
  constexpr Vector2 Min() const { return {x, y}; }
  constexpr Vector2 Max() const { return {x + width, y + height}; }
  constexpr Vector2 Size() const { return {width, height}; }
  constexpr Vector2 Center() const { return {x + width / 2, y + height / 2}; }
  constexpr bool IsEmpty() const { return width <= 0 || height <= 0; }
  constexpr bool Contains(Vector2 point) const {
    return point.x >= x && point.x < x + width && point.y >= y && point.y < y + height;
  }
  constexpr Rect WidenedBy(const Sides& more) const {
    return {x - more.left, y, width + more.left + more.right, height};
  }
  // Empty when the two lie apart.
  constexpr Rect Intersection(const Rect& other) const {
    return Between(Highest(Min(), other.Min()), Lowest(Max(), other.Max()));
  }
};

}  // namespace Engine
