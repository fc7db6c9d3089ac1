/*
 * Builds placements from transforms and applies, joins and inverts them. Each axis is where the
 * unit vector of that axis goes, so Direction adds up the axes by the vector's components and
 * Point adds the origin; the product and the inverse rest on these two.
 */
#include "Engine/Math/Affine.h"

namespace Engine {

Affine Affine::From(Vector3 position, Quaternion rotation, Vector3 scale) {
  // The formula needs a rotation of length 1. With 0, 0, 0, 1 the axes are the plain unit vectors
  // times the scale.
  const auto [a, b, c, w] = rotation;
  return {Vector3{1 - 2 * (b * b + c * c), 2 * (a * b + c * w), 2 * (a * c - b * w)} * scale.x,
          Vector3{2 * (a * b - c * w), 1 - 2 * (a * a + c * c), 2 * (b * c + a * w)} * scale.y,
          Vector3{2 * (a * c + b * w), 2 * (b * c - a * w), 1 - 2 * (a * a + b * b)} * scale.z, position};
}

Affine Affine::Local(const Transform& transform) {
  return From(transform.LocalPosition(), transform.LocalRotation(), transform.LocalScale());
}

Affine Affine::World(const Transform& transform) {
  const Transform* parent = transform.Parent();
  // Climbs to the root; the transform's own placement applies first and the root's last.
  return parent ? World(*parent) * Local(transform) : Local(transform);
}

Vector3 Affine::Direction(Vector3 vector) const { return x * vector.x + y * vector.y + z * vector.z; }

Vector3 Affine::Point(Vector3 point) const { return Direction(point) + origin; }

Affine Affine::operator*(const Affine& other) const {
  return {Direction(other.x), Direction(other.y), Direction(other.z), Point(other.origin)};
}

Affine Affine::Inverse() const {
  const float scale = Volume() == 0 ? 0 : 1 / Volume();
  const Vector3 a = Cross(y, z) * scale, b = Cross(z, x) * scale, c = Cross(x, y) * scale;
  // The cross products are the rows of the inverse, so their components are spread over its axes.
  Affine inverse{{a.x, b.x, c.x}, {a.y, b.y, c.y}, {a.z, b.z, c.z}, {}};
  // Needs the finished axes. For a scale of 2 and an origin at x = 4 they halve, and the origin
  // becomes -2, so 4 goes back to 0.
  inverse.origin = -inverse.Direction(origin);
  return inverse;
}

}  // namespace Engine
