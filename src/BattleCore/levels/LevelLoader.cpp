/*
 * Reads a map's layout and collision outlines from JSON, checking and tidying the numbers before
 * the battle computes with them. The two parse functions start at the top record, whose ReadFields
 * names its fields; nested monsters, obstacles and colliders go through their own overloads.
 * Coordinates are checked for range as each record is read, and collider points are then snapped.
 */
#include "BattleCore/levels/LevelLoader.h"

#include "BattleCore/combat/display/RecordReader.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/IBattleCoreDriver.h"
#include "BattleCore/levels/LevelColliderData.h"
#include "BattleCore/levels/LevelData.h"

namespace BattleCore {
namespace {

// A squared distance wraps beyond 46,000 units, and its root then fails in the middle of a battle.
void RequireNearOrigin(const RecordReader& reader, std::string_view fieldName, TSVector2 point) {
  constexpr int32_t kLimit = 5'000;
  // A centre and a vertex at the limit add up to 10,000, so two opposite points are 20,000 apart
  // per axis, about 28,300 diagonally, which is well below the wrap.
  const bool isNear = FP::Abs(point.x) <= kLimit && FP::Abs(point.y) <= kLimit;
  reader.Require(isNear, fieldName, Format("must lie between -{0} and {0}", kLimit));
}

// An angle comes out wrong for a direction that is almost, but not quite, on an axis, and a cast may then miss the
// wall.
FP SnapTo(FP exact, FP value) {
  constexpr FP kLargestFaultyOffset = FP::FromRaw(65'586);
  return FP::Abs(value - exact) <= kLargestFaultyOffset ? exact : value;
}

// Each axis is snapped alone: a point can take over x and keep its own y.
TSVector2 SnapTo(TSVector2 exact, TSVector2 point) { return {SnapTo(exact.x, point.x), SnapTo(exact.y, point.y)}; }

// Takes tiny components out of the points, and out of the edges between them.
void SnapToAxes(LevelCollider& collider) {
  collider.center = SnapTo(TSVector2::zero, collider.center);
  std::vector<TSVector2>& points = collider.m_listVertex;
  for (size_t i = 0; i < points.size(); ++i) {
    points[i] = SnapTo(TSVector2::zero, points[i]);
    // Comparing with all earlier points, not just the previous one, also covers the closing edge
    // from the last point to the first. The earlier ones are already snapped, so two points whose
    // x differs by 100 raw units end with the same x.
    for (size_t earlier = 0; earlier < i; ++earlier) points[i] = SnapTo(points[earlier], points[i]);
  }
}

}  // namespace

void ReadFields(RecordReader& reader, MonsterData& monster) {
  reader.Read(NamedField("m_Id", monster.m_Id), NamedField("m_Position", monster.m_Position),
              NamedField("m_Wave", monster.m_Wave));
  RequireNearOrigin(reader, "m_Position", monster.m_Position);
}

void ReadFields(RecordReader& reader, ObstacleData& obstacle) {
  reader.Read(NamedField("m_Id", obstacle.m_Id), NamedField("m_Position", obstacle.m_Position));
  RequireNearOrigin(reader, "m_Position", obstacle.m_Position);
}

void ReadFields(RecordReader& reader, LevelData& level) {
  reader.Read(NamedField("m_LevelId", level.m_LevelId), NamedField("m_Monsters", level.m_Monsters),
              NamedField("m_Obstacles", level.m_Obstacles));
}

// An empty vertex list passes here; the number of points is BattleLevelUtil::IsUsable's concern.
void ReadFields(RecordReader& reader, LevelCollider& collider) {
  std::string layerName;
  reader.Read(NamedField("name", collider.name), NamedField("center", collider.center),
              NamedField("m_listVertex", collider.m_listVertex), NamedField("m_loop", collider.m_loop),
              NamedField("layer", layerName));
  RequireNearOrigin(reader, "center", collider.center);
  for (const TSVector2 vertex : collider.m_listVertex) RequireNearOrigin(reader, "m_listVertex", vertex);
  // Follows the range checks, so an error is judged on the values as the file gives them.
  SnapToAxes(collider);
  // The file holds a layer's name and the collider its number, which the host supplies, so the
  // driver must be in place before parsing. Layer 0 is valid; a negative number fails the check
  // below.
  collider.layer = BattleContext::Driver().NameToLayer(layerName);
  reader.Require(collider.layer >= 0, "layer", "must name a layer");
}

void ReadFields(RecordReader& reader, LevelColliderData& colliders) {
  reader.Read(NamedField("m_levelId", colliders.m_levelId), NamedField("m_collider", colliders.m_collider));
}

std::unique_ptr<LevelData> TryParseLevelData(std::string_view json, std::string_view fileName) {
  return TryParseRecord<LevelData>(json, fileName);
}

std::unique_ptr<LevelColliderData> TryParseLevelColliderData(std::string_view json, std::string_view fileName) {
  return TryParseRecord<LevelColliderData>(json, fileName);
}

}  // namespace BattleCore
