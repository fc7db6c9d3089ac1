// A matrix of four by four, for projections. It works on column vectors.
#pragma once

#include <array>

#include "Engine/Math/Vector.h"

namespace Engine {

struct Affine;

struct Matrix {
  static Matrix From(const Affine& placement);
  // Both look along -z, and map what lies between the two distances to depths from -1 to 1.
  static Matrix Orthographic(Vector2 halfSize, float nearDistance, float farDistance);
  static Matrix Perspective(float verticalDegrees, float aspect, float nearDistance, float farDistance);

  bool operator==(const Matrix&) const = default;
  // First `other`, then this.
  Matrix operator*(const Matrix& other) const;
  // With the division by w.
  Vector3 Point(Vector3 point) const;

  std::array<std::array<float, 4>, 4> rows{{{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}, {0, 0, 0, 1}}};
};

}  // namespace Engine
