/*
 * Decides whether a collider record is fit for the collision world and copies records to and from
 * merge shapes. Vertices stay relative to the centre in both directions.
 */
#include "BattleCore/levels/BattleLevelUtil.h"

#include <algorithm>

namespace BattleCore::BattleLevelUtil {
namespace {

// Squared lengths wrap beyond some 46,000 units; a centre and a point add up, and two points may lie opposite.
constexpr FP kLargestCoordinate = 8'000;

// With 8,000 for each, a centre plus a point reaches 16,000, so two opposite points are at most
// 32,000 apart per axis, about 45,255 diagonally.
bool IsNear(const TSVector2& point) {
  return FP::Abs(point.x) <= kLargestCoordinate && FP::Abs(point.y) <= kLargestCoordinate;
}

}  // namespace

bool IsUsable(const LevelCollider& collider) {
  const std::vector<TSVector2>& points = collider.m_listVertex;
  // The size test also rejects an empty list, which all_of would accept.
  const size_t fewestPoints = collider.m_loop ? 3 : 2;
  return points.size() >= fewestPoints && IsNear(collider.center) && std::all_of(points.begin(), points.end(), IsNear);
}

Physics2D::MergeShape ConvertToPhyShape(uint32_t source, const LevelCollider& collider) {
  Physics2D::MergeShape shape;
  shape.m_name = collider.name;
  shape.m_layer = collider.layer;
  shape.m_source = source;
  shape.m_center = collider.center;
  shape.m_forward = TSVector2::right;
  shape.m_vertex = collider.m_listVertex;
  shape.m_loop = collider.m_loop;
  shape.m_canMerge = true;
  return shape;
}

// The source, forward direction and merge flag have no place in a record and are dropped.
LevelCollider ConvertColliderFromPhy(const Physics2D::MergeShape& mergeShape) {
  return {.name = mergeShape.m_name,
          .center = mergeShape.m_center,
          .m_listVertex = mergeShape.m_vertex,
          .m_loop = mergeShape.m_loop,
          .layer = mergeShape.m_layer};
}

}  // namespace BattleCore::BattleLevelUtil
