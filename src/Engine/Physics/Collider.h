// Convex shapes of the shown scene, for casts and trigger notifications. Battles have a collision world of their own.
#pragma once

#include "Engine/Math/Vector.h"
#include "Engine/Scene/Component.h"

namespace Engine {

class Collider : public Component {
 public:
  static constexpr std::string_view kTypeName = "Collider";

  // In world space; a point inside gives itself.
  virtual Vector3 ClosestPoint(Vector3 point) const = 0;
  Vector3 WorldCenter() const;

  void ListFields(Fields& fields) override;
  void OnEnabled() override;
  void OnDisabled() override;

  Vector3 center;
  bool isTrigger = false;
};

class BoxCollider : public Collider {
 public:
  static constexpr std::string_view kTypeName = "BoxCollider";

  Vector3 ClosestPoint(Vector3 point) const override;
  void ListFields(Fields& fields) override;

  Vector3 size = Vector3::One();
};

// With a height above its diameter it is an upright capsule.
class SphereCollider : public Collider {
 public:
  static constexpr std::string_view kTypeName = "SphereCollider";

  Vector3 ClosestPoint(Vector3 point) const override;
  void ListFields(Fields& fields) override;

  float radius = 0.5f;
  float height = 0;
};

}  // namespace Engine
