#include "Engine/Math/Matrix.h"

#include "Engine/Math/Affine.h"

namespace Engine {

Matrix Matrix::From(const Affine& placement) {
  const auto& [x, y, z, origin] = placement;
  return {{{{x.x, y.x, z.x, origin.x}, {x.y, y.y, z.y, origin.y}, {x.z, y.z, z.z, origin.z}, {0, 0, 0, 1}}}};
}

Matrix Matrix::Orthographic(Vector2 halfSize, float nearDistance, float farDistance) {
  const float depth = farDistance - nearDistance;
  Matrix matrix;
  matrix.rows[0][0] = 1 / halfSize.x;
  matrix.rows[1][1] = 1 / halfSize.y;
  matrix.rows[2] = {0, 0, -2 / depth, -(farDistance + nearDistance) / depth};
  return matrix;
}

Matrix Matrix::Perspective(float verticalDegrees, float aspect, float nearDistance, float farDistance) {
  const float depth = farDistance - nearDistance;
  Matrix matrix;
  matrix.rows[1][1] = 1 / std::tan(verticalDegrees * kRadiansPerDegree / 2);
  matrix.rows[0][0] = matrix.rows[1][1] / aspect;
  matrix.rows[2] = {0, 0, -(farDistance + nearDistance) / depth, -2 * farDistance * nearDistance / depth};
  matrix.rows[3] = {0, 0, -1, 0};
  return matrix;
}

Matrix Matrix::operator*(const Matrix& other) const {
  Matrix product{{}};
  for (size_t row = 0; row < 4; ++row) {
    for (size_t column = 0; column < 4; ++column) {
      for (size_t i = 0; i < 4; ++i) product.rows[row][column] += rows[row][i] * other.rows[i][column];
    }
  }
  return product;
}

Vector3 Matrix::Point(Vector3 point) const {
  const auto along = [point](const std::array<float, 4>& row) {
    return row[0] * point.x + row[1] * point.y + row[2] * point.z + row[3];
  };
  const float w = along(rows[3]);
  return w == 0 ? Vector3() : Vector3{along(rows[0]), along(rows[1]), along(rows[2])} / w;
}

}  // namespace Engine
