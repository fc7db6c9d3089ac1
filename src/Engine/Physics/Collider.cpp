/*
 * Finds the closest point of a box or an upright capsule in world space, which is all that the
 * casts and overlap tests in Physics ask of a shape. Both shapes clamp the point's offset from
 * WorldCenter and return a point inside unchanged. Enabling a collider registers it with Physics,
 * and disabling takes it out again.
 */
#include "Engine/Physics/Collider.h"

#include "Engine/Physics/Physics.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Scene/Transform.h"

namespace Engine {
namespace {

// Drops the sign of the extent, as a mirroring scale can make it negative and std::clamp needs
// ordered bounds: -4 gives -2 to 2.
float ClampToExtent(float value, float extent) {
  return std::clamp(value, -std::abs(extent) / 2, std::abs(extent) / 2);
}

}  // namespace

Vector3 Collider::WorldCenter() const { return GetTransform().PointToWorld(center); }

void Collider::ListFields(Fields& fields) {
  fields("center", center);
  fields("isTrigger", isTrigger);
}

void Collider::OnEnabled() { Physics::AddCollider(*this); }
void Collider::OnDisabled() { Physics::RemoveCollider(*this); }

Vector3 BoxCollider::ClosestPoint(Vector3 point) const {
  const Quaternion rotation = GetTransform().Rotation();
  const Vector3 extent = Scaled(size, GetTransform().WorldScale());
  const Vector3 middle = WorldCenter();
  const Vector3 offset = rotation.Inverse() * (point - middle);
  const Vector3 inside{ClampToExtent(offset.x, extent.x), ClampToExtent(offset.y, extent.y),
                       ClampToExtent(offset.z, extent.z)};
  // If no axis was clamped, the point itself goes back, free of the rounding of a turn there and
  // back.
  return inside == offset ? point : middle + rotation * inside;
}

void BoxCollider::ListFields(Fields& fields) {
  Collider::ListFields(fields);
  fields("size", size);
}

Vector3 SphereCollider::ClosestPoint(Vector3 point) const {
  const Vector3 scale = GetTransform().WorldScale();
  const float worldRadius = radius * std::max(std::abs(scale.x), std::abs(scale.z));
  // The round ends take a radius each: height 2 and radius 0.5 leave an axis of 1, and height 0
  // leaves a mere point, which makes a sphere.
  const float axisLength = std::max(height * std::abs(scale.y) - 2 * worldRadius, 0.0f);
  const Vector3 up = GetTransform().Up();
  const Vector3 middle = WorldCenter();
  const Vector3 onAxis = middle + up * ClampToExtent(Dot(point - middle, up), axisLength);
  return (point - onAxis).Length() <= worldRadius ? point : onAxis + (point - onAxis).Normalized() * worldRadius;
}

void SphereCollider::ListFields(Fields& fields) {
  Collider::ListFields(fields);
  fields("radius", radius);
  fields("height", height);
}

}  // namespace Engine
