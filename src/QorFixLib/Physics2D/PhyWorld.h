// A battle's walls, obstacles and shields in the ground plane, and the casts that find them.
// Nothing moves by itself here. A cast sees the colliders whose layer's bit is set in its mask, and allocates nothing.
#pragma once

#include <cstdint>
#include <deque>
#include <string>
#include <vector>

#include "QorFixLib/Physics2D/DynamicTree.h"
#include "QorFixLib/Physics2D/PhyObject.h"

namespace BattleCore::Physics2D {

class MergeShape;
class Shape;
struct RayCastInput;

class PhyWorld {
 public:
  explicit PhyWorld(int32_t groundLayer);
  PhyWorld(const PhyWorld&) = delete;
  PhyWorld& operator=(const PhyWorld&) = delete;

  // `forward` is the unit direction of the shape's own x axis.
  PhyObject* AddShape(std::string name, TSVector2 centerPos, TSVector2 forward, Shape shape, int32_t layer);
  PhyObject* AddBoxCollider(std::string name, TSVector2 centerPos, TSVector2 forward, TSVector2 size, int32_t layer);
  PhyObject* AddCircleCollider(std::string name, TSVector2 centerPos, TSVector2 forward, FP radius, int32_t layer);
  // A loop becomes a solid polygon, an open outline a line.
  PhyObject* AddMergeShape(const MergeShape& mergeShape);
  // Accepts null and an object that was removed already.
  void RemoveObject(PhyObject* object);
  // Removes every collider.
  void Destroy();

  // `dir` is a unit vector; `y` only becomes the height of the hit point.
  bool Raycast(TSVector2 p1, FP y, TSVector2 dir, FP dist, int32_t layerMask, PhyHitInfo& hit);
  // Every collider on the way, in the order in which the tree holds them; the nearest may come last.
  bool RaycastAll(TSVector2 p1, FP y, TSVector2 dir, FP dist, int32_t layerMask, std::vector<PhyHitInfo>& hits);
  // Ignores a contact behind the start, so that a circle can leave a wall that it touches.
  bool CircleCast(TSVector2 p1, FP y, FP radius, TSVector2 dir, FP dist, int32_t layerMask, PhyHitInfo& hit);
  // Also hits the floor at height 0, whatever the mask.
  bool Raycast(const TSVector& point1, const TSVector& dir, FP dist, int32_t layerMask, PhyHitInfo& hit);
  // Three parallel rays instead of a circle. They lie one length of the direction apart, not one radius.
  bool CircleCastQuick(const TSVector& position, FP radius, const TSVector& dir, FP& dist, FP maxDist,
                       int32_t layerMask);

 private:
  bool MayHit(const RayCastInput& ray, int32_t layerMask);
  void RecordHit(const Body& body, TSVector2 point, FP height, TSVector2 normal, FP distance);

  DynamicTree m_tree;
  PhyObject m_ground;
  std::deque<PhyObject> m_objects;
  PhyHitInfo m_hit;
  uint64_t m_circleCastCount = 0;
};

}  // namespace BattleCore::Physics2D
