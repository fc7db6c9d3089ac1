/*
 * Keeps a list of the enabled colliders, casts spheres and rays against them and reports how
 * trigger overlaps change. Both jobs work through Collider::ClosestPoint alone, in steps that
 * close in on the shape. RayCast and LineCast end in SphereCast, which keeps the nearest result of
 * CastAgainst. NotifyTriggers compares the pairs it finds now with those of its previous call, so
 * the difference between two calls decides between enter, stay and exit.
 */
#include "Engine/Physics/Physics.h"

#include <algorithm>

#include "Engine/Frame/Log.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine::Physics {
namespace {

constexpr float kTouchingDistance = 1e-4f;
// Bounds both stepping loops; what has not come within touching distance by then counts as a miss.
constexpr int kMostSteps = 32;

using Overlap = std::pair<Ref<Collider>, Ref<Collider>>;

struct State {
  std::vector<Collider*> colliders;
  std::vector<Overlap> overlaps;  // as of the last frame
};

// Never destroyed, so colliders that go away while the program ends can still remove themselves.
State& TheState() {
  static State& state = *new State;
  return state;
}

// A convex shape lies wholly behind the plane through its closest point, so the sphere may always advance to that
// plane.
std::optional<CastHit> CastAgainst(Collider& collider, Vector3 origin, float radius, Vector3 direction,
                                   float maxDistance) {
  CastHit hit{.collider = &collider};
  for (int step = 0; step < kMostSteps && hit.distance <= maxDistance; ++step) {
    const Vector3 position = origin + direction * hit.distance;
    hit.point = collider.ClosestPoint(position);
    const Vector3 away = position - hit.point;
    const float gap = away.Length() - radius;
    // Contact at the very start is no hit, and at that step there is no normal yet to report.
    if (gap <= kTouchingDistance) return step == 0 ? std::nullopt : std::optional(hit);

    hit.normal = away.Normalized();
    // How much of each unit travelled leads towards the plane: with a gap of 2 and an approach of
    // 0.5 the sphere may advance 4. At zero or below it moves along the plane or away from it, and
    // so can't meet the shape.
    const float approach = -Dot(direction, hit.normal);
    if (approach <= 0) break;
    // A ray stops a little short at first, so that the normal is taken next to the point where it lands.
    const float margin = gap > 20 * kTouchingDistance ? 10 * kTouchingDistance : 0;
    // A gap of 1 met head-on advances 0.999; the remaining 0.001 is below the limit of 0.002, so
    // the next step goes all the way.
    hit.distance += (gap - margin) / approach;
  }
  return std::nullopt;
}

// Stepping to and fro between two convex shapes ends at their nearest points.
bool Touch(const Collider& first, const Collider& second) {
  Vector3 onFirst = first.WorldCenter();
  for (int step = 0; step < kMostSteps; ++step) {
    const Vector3 onSecond = second.ClosestPoint(onFirst);
    const Vector3 before = std::exchange(onFirst, first.ClosestPoint(onSecond));
    if ((onFirst - onSecond).Length() <= kTouchingDistance) return true;
    // If a round leaves the point where it was, all further rounds would repeat it, so the shapes
    // are apart.
    if (onFirst == before) break;
  }
  return false;
}

std::vector<Overlap> FindOverlaps() {
  const std::vector<Collider*>& colliders = TheState().colliders;
  std::vector<Overlap> overlaps;
  for (size_t i = 0; i < colliders.size(); ++i) {
    // Only a trigger looks for partners, so the first of a pair is a trigger. Two triggers would
    // find each other twice; the pair is kept just once, with the one registered earlier in front.
    // Colliders of the same object make no pair, which also rules out a collider with itself.
    for (size_t j = 0; colliders[i]->isTrigger && j < colliders.size(); ++j) {
      const bool seenTheOtherWayRound = colliders[j]->isTrigger && j < i;
      if (seenTheOtherWayRound || &colliders[i]->Object() == &colliders[j]->Object()) continue;
      if (Touch(*colliders[i], *colliders[j])) overlaps.emplace_back(colliders[i], colliders[j]);
    }
  }
  return overlaps;
}

void Tell(const Ref<Collider>& own, const Ref<Collider>& other, void (Component::*call)(Collider&)) {
  // Both refs and the component count are read anew in each round, because a call may remove a
  // collider or change the list.
  for (size_t i = 0; own && other && i < own->Object().Components().size(); ++i) {
    Guarded([&] { (*own->Object().Components()[i].*call)(*other); });
  }
}

void TellBoth(const Overlap& overlap, void (Component::*call)(Collider&)) {
  Tell(overlap.first, overlap.second, call);
  Tell(overlap.second, overlap.first, call);
}

// The order within a pair counts, which works because FindOverlaps orders pairs by the same rule
// each time.
bool IsAmong(const Overlap& overlap, const std::vector<Overlap>& overlaps) {
  return std::ranges::any_of(overlaps, [&overlap](const Overlap& other) {
    return other.first.Get() == overlap.first.Get() && other.second.Get() == overlap.second.Get();
  });
}

}  // namespace

std::optional<CastHit> SphereCast(Vector3 origin, float radius, Vector3 direction, float maxDistance,
                                  uint32_t layerMask, Triggers triggers) {
  std::optional<CastHit> nearest;
  for (Collider* collider : TheState().colliders) {
    if ((Layers::Mask(collider->Object().Layer()) & layerMask) == 0) continue;
    if (collider->isTrigger && triggers == Triggers::Ignore) continue;
    // The direction is normalized so that distances come out in world units, whatever length the
    // caller gave it.
    const std::optional<CastHit> hit = CastAgainst(*collider, origin, radius, direction.Normalized(), maxDistance);
    if (hit && (!nearest || hit->distance < nearest->distance)) nearest = hit;
  }
  return nearest;
}

std::optional<CastHit> RayCast(Vector3 origin, Vector3 direction, float maxDistance, uint32_t layerMask,
                               Triggers triggers) {
  return SphereCast(origin, 0, direction, maxDistance, layerMask, triggers);
}

std::optional<CastHit> LineCast(Vector3 from, Vector3 to, uint32_t layerMask) {
  // The length of the line is the limit, so nothing beyond its end is hit.
  return RayCast(from, to - from, (to - from).Length(), layerMask);
}

void AddCollider(Collider& collider) { TheState().colliders.push_back(&collider); }
void RemoveCollider(Collider& collider) { std::erase(TheState().colliders, &collider); }

void NotifyTriggers() {
  const std::vector<Overlap> now = FindOverlaps();
  // The new pairs are stored before anyone is told, and the loops run over local copies, so calls
  // that enable or disable colliders don't disturb them. Exits go out before enters and stays.
  const std::vector<Overlap> before = std::exchange(TheState().overlaps, now);
  for (const Overlap& overlap : before) {
    if (!IsAmong(overlap, now)) TellBoth(overlap, &Component::OnTriggerExit);
  }
  for (const Overlap& overlap : now) {
    TellBoth(overlap, IsAmong(overlap, before) ? &Component::OnTriggerStay : &Component::OnTriggerEnter);
  }
}

}  // namespace Engine::Physics
