/*
 * Owns the colliders and answers casts by walking the tree with two callbacks: one prunes boxes,
 * the other asks the body behind a proxy for the exact hit and returns false to end the walk.
 * RecordHit writes to the shared m_hit, which is copied to the caller at the end. Raycast and
 * CircleCast therefore clear m_hit.go first, or an old hit would pass for a new one. The casts
 * that take a TSVector go through the planar Raycast and weigh its hit against the floor.
 */
#include "QorFixLib/Physics2D/PhyWorld.h"

#include "QorFixLib/Physics2D/Body.h"
#include "QorFixLib/Physics2D/MergeShape.h"
#include "QorFixLib/TSQuaternion.h"

namespace BattleCore::Physics2D {
namespace {

Shape ShapeOf(const MergeShape& outline) {
  // Shape::Polygon needs at least one vertex, so an empty loop is kept away from it.
  if (outline.m_loop && !outline.m_vertex.empty()) return Shape::Polygon(outline.m_vertex);
  if (outline.EdgeCount() == 1) return Shape::Edge(outline.m_vertex[0], outline.m_vertex[1]);
  return Shape::Chain(outline.m_vertex);
}

// At equal times the earlier find stays, unless its contact has no face; then the candidate
// replaces it.
bool Beats(const Impact& candidate, const Impact& best) {
  return candidate.time < best.time || (candidate.time == best.time && best.contact.hasNoFace);
}

}  // namespace

// The ground gets no body and is not in the tree; it exists so that a floor hit has an object to
// name.
PhyWorld::PhyWorld(int32_t groundLayer) : m_ground("ground", groundLayer) {}

PhyObject* PhyWorld::AddShape(std::string name, TSVector2 centerPos, TSVector2 forward, Shape shape, int32_t layer) {
  // Growing a deque at its end leaves its elements in place, so the pointers handed out and the
  // body's reference to its owner stay valid.
  PhyObject& object = m_objects.emplace_back(std::move(name), layer);
  const Transform xf{centerPos, Rot::FromForward(forward)};
  object.m_body = std::make_unique<Body>(m_tree, object, std::move(shape), xf, layer);
  return &object;
}

PhyObject* PhyWorld::AddBoxCollider(std::string name, TSVector2 centerPos, TSVector2 forward, TSVector2 size,
                                    int32_t layer) {
  return AddShape(std::move(name), centerPos, forward, Shape::Polygon(CreateRectangle(size)), layer);
}

PhyObject* PhyWorld::AddCircleCollider(std::string name, TSVector2 centerPos, TSVector2 forward, FP radius,
                                       int32_t layer) {
  return AddShape(std::move(name), centerPos, forward, Shape::Circle(radius), layer);
}

PhyObject* PhyWorld::AddMergeShape(const MergeShape& mergeShape) {
  return AddShape(mergeShape.m_name, mergeShape.m_center, mergeShape.m_forward, ShapeOf(mergeShape),
                  mergeShape.m_layer);
}

void PhyWorld::RemoveObject(PhyObject* object) {
  // Frees only the body. The entry stays in m_objects, so the caller's pointer does not dangle and
  // a second removal finds nothing to do.
  if (object) object->m_body.reset();
}

void PhyWorld::Destroy() {
  for (PhyObject& object : m_objects) RemoveObject(&object);
}

void PhyWorld::RecordHit(const Body& body, TSVector2 point, FP height, TSVector2 normal, FP distance) {
  m_hit = {&body.Owner(), FromGround(point, height), FromGround(normal), distance};
}

// Tries every collider that the cast itself would, and some more.
bool PhyWorld::MayHit(const RayCastInput& ray, int32_t layerMask) {
  const AABB bounds = AABB::Around(ray.Point1, ray.Point2);
  bool found = false;
  const auto enters = [&](const AABB& box) { return AABB::TestOverlap(box, bounds); };
  m_tree.Walk(enters, [&](Proxy proxy) {
    // One hit settles the question, so the walk ends there; which collider it was does not matter,
    // and m_hit is left alone.
    found = proxy.body->IsIn(layerMask) && proxy.body->RayCast(ray, proxy.child);
    return !found;
  });
  return found;
}

// Each hit shortens the ray, so the last one is the nearest; of equally near ones the last visited wins.
bool PhyWorld::Raycast(TSVector2 p1, FP y, TSVector2 dir, FP dist, int32_t layerMask, PhyHitInfo& hit) {
  const TSVector2 segment = dir * dist;
  RayCastInput ray{p1, p1 + segment};
  m_hit.go = nullptr;

  // Most rays are one step of a bullet and miss. Their small box prunes the tree well enough to find that out.
  if (segment.LengthSquared() < 1 && !MayHit(ray, layerMask)) {
    hit = m_hit;
    return false;
  }

  AABB bounds = AABB::Around(p1, ray.Point2);
  const TSVector2 across = MathUtils::TurnLeft(segment.normalized());
  const auto enters = [&](const AABB& box) {
    // The second test drops boxes that lie wholly to one side of the ray's line, which matters for
    // a long slanting ray with a large bounding box.
    return AABB::TestOverlap(box, bounds) && box.SeparationFromLine(p1, across) <= 0;
  };
  m_tree.Walk(enters, [&](Proxy proxy) {
    if (!proxy.body->IsIn(layerMask)) return true;
    const std::optional<RayCastOutput> entry = proxy.body->RayCast(ray, proxy.child);
    if (!entry) return true;
    const FP fraction = entry->Fraction;
    RecordHit(*proxy.body, MathUtils::Blend(p1, ray.Point2, fraction), y, entry->Normal, fraction * dist);
    // Fractions always refer to the full segment, because Point2 does not change. With dist 10, a
    // hit at 0.4 gives distance 4, and from then on only the first 4 units are searched. A hit at
    // 0 cannot be beaten, so the walk stops instead.
    if (fraction > 0) {
      ray.MaxFraction = fraction;
      bounds = AABB::Around(p1, p1 + fraction * segment);
    }
    return fraction != 0;
  });
  hit = m_hit;
  return hit.go != nullptr;
}

bool PhyWorld::RaycastAll(TSVector2 p1, FP y, TSVector2 dir, FP dist, int32_t layerMask,
                          std::vector<PhyHitInfo>& hits) {
  // This ray is never shortened, as colliders behind the nearest one count too.
  const RayCastInput ray{p1, p1 + dir * dist};
  const AABB bounds = AABB::Around(p1, ray.Point2);
  hits.clear();
  const auto enters = [&](const AABB& box) { return AABB::TestOverlap(box, bounds); };
  m_tree.Walk(enters, [&](Proxy proxy) {
    if (!proxy.body->IsIn(layerMask)) return true;
    if (const std::optional<RayCastOutput> entry = proxy.body->RayCast(ray, proxy.child)) {
      const FP fraction = entry->Fraction;
      RecordHit(*proxy.body, MathUtils::Blend(p1, ray.Point2, fraction), y, entry->Normal, fraction * dist);
      hits.push_back(m_hit);
    }
    return true;
  });
  return !hits.empty();
}

bool PhyWorld::CircleCast(TSVector2 p1, FP y, FP radius, TSVector2 dir, FP dist, int32_t layerMask, PhyHitInfo& hit) {
  const CircleSweep circle{p1, p1 + dir * dist, radius};
  // The box around the centre's path would miss colliders that only the rim reaches.
  const AABB bounds = AABB::Around(circle.from, circle.to).Widened(radius);
  // A body may be visited once for each child, while its CircleCast is not told which; the number
  // is the same during one cast and new for the next.
  const uint64_t castNumber = ++m_circleCastCount;
  const Impact* best = nullptr;
  m_hit.go = nullptr;

  const auto enters = [&](const AABB& box) { return AABB::TestOverlap(box, bounds); };
  m_tree.Walk(enters, [&](Proxy proxy) {
    if (!proxy.body->IsIn(layerMask)) return true;
    const std::optional<Impact>& impact = proxy.body->CircleCast(circle, castNumber);
    if (!impact || (best && !Beats(*impact, *best))) return true;
    // A contact exactly sideways is ignored too: moving along (1,0) from (0,0) while touching a
    // wall at (0,1) gives 0. An ignored contact must not become `best`, or it would hide later
    // ones.
    if (TSVector2::Dot(dir, impact->contact.point - p1) > 0) {
      // Points into the optional that the body returned by reference, so that must stay unchanged
      // until the walk ends.
      best = &*impact;
      RecordHit(*proxy.body, best->contact.point, y, best->contact.normal, best->time * dist);
    }
    return true;
  });
  hit = m_hit;
  return hit.go != nullptr;
}

bool PhyWorld::Raycast(const TSVector& point1, const TSVector& dir, FP dist, int32_t layerMask, PhyHitInfo& hit) {
  const bool hitsWall = Raycast(ToGround(point1), point1.y, ToGround(dir).normalized(), dist, layerMask, hit);
  const FP descent = -dir.y;
  // A level or rising ray never reaches the floor, and this also keeps tiny divisors out of the
  // division below. From height 2 with descent 0.5 and dist 10, the floor is within reach, since 2
  // < 5.
  if (descent <= FP::EN5 || point1.y >= descent * dist) return hitsWall;

  // In that example the floor is hit at 4: a wall at 3 stays the result, one at 6 gives way. A
  // start below the floor counts as a hit at distance 0.
  const FP floorDistance = TSMath::Max(point1.y / descent, 0);
  if (!hitsWall || hit.distance > floorDistance) {
    hit = {&m_ground, point1 + dir * floorDistance, TSVector::up, floorDistance};
  }
  return true;
}

bool PhyWorld::CircleCastQuick(const TSVector& position, FP radius, const TSVector& dir, FP& dist, FP maxDist,
                               int32_t layerMask) {
  FP length = radius + maxDist;
  bool hitsAny = false;
  for (const TSVector& offset : {TSVector::zero, TSQuaternion::Left90Rotate * dir, TSQuaternion::Right90Rotate * dir}) {
    PhyHitInfo hit;
    if (!Raycast(position + offset, dir, length, layerMask, hit)) continue;
    // Each hit shortens the rays that follow. With radius 1 and maxDist 5 the first is 6 long; if
    // it hits at 4, the next looks only that far.
    length = hit.distance;
    hitsAny = true;
  }
  // The distance counts from `position`, not from the rim. A miss also gives 0, so only the return
  // value tells it from a hit at the start.
  dist = hitsAny ? length : FP::Zero;
  return hitsAny;
}

}  // namespace BattleCore::Physics2D
