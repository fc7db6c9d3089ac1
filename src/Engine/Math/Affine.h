// A placement in space as three axes and an origin; unlike a transform it can shear and mirror.
#pragma once

#include "Engine/Scene/Transform.h"

namespace Engine {

struct Affine {
  Vector3 x = Vector3::Right(), y = Vector3::Up(), z = Vector3::Forward(), origin;

  static Affine From(Vector3 position, Quaternion rotation, Vector3 scale = Vector3::One());
  // From the transform's own space to its parent's, and to the world.
  static Affine Local(const Transform& transform);
  static Affine World(const Transform& transform);

  Vector3 Direction(Vector3 vector) const;
  Vector3 Point(Vector3 point) const;
  // First `other`, then this.
  Affine operator*(const Affine& other) const;

  // Negative when it mirrors.
  float Volume() const { return Dot(Cross(x, y), z); }
  // The inverse of a placement without volume takes every point to the origin.
  Affine Inverse() const;
};

}  // namespace Engine
