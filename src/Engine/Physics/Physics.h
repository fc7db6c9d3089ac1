// Casts against the enabled colliders, and the enter, stay and exit notifications of those that are triggers.
#pragma once

#include <optional>

#include "Engine/Physics/Collider.h"
#include "Engine/Scene/Layers.h"

namespace Engine {

// Whether a cast meets triggers; by default it does.
enum class Triggers { Default = 0, Ignore = 1, Collide = 2 };

struct CastHit {
  Vector3 point;
  Vector3 normal;
  float distance = 0;
  Ref<Collider> collider;
};

namespace Physics {

// The nearest hit. A collider that the cast starts in is not met.
std::optional<CastHit> SphereCast(Vector3 origin, float radius, Vector3 direction, float maxDistance,
                                  uint32_t layerMask = Layers::kAll, Triggers triggers = Triggers::Default);
std::optional<CastHit> RayCast(Vector3 origin, Vector3 direction, float maxDistance, uint32_t layerMask = Layers::kAll,
                               Triggers triggers = Triggers::Default);
std::optional<CastHit> LineCast(Vector3 from, Vector3 to, uint32_t layerMask = Layers::kAll);

// Colliders come and go by themselves.
void AddCollider(Collider& collider);
void RemoveCollider(Collider& collider);
// Tells the components of both objects of a pair in which at least one collider is a trigger; the frame calls it.
void NotifyTriggers();

}  // namespace Physics
}  // namespace Engine
