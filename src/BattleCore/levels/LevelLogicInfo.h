// The grid of cells on which a level is laid out: what blocks, the ways around it, and where each cell lies on the map.
#pragma once

#include <optional>
#include <vector>

#include "BattleCore/kernel/move/FindPath.h"
#include "QorFixLib/TSVector.h"
#include "QorFixLib/TSVector2.h"

namespace BattleCore {

struct LevelData;
struct MapConfig;
struct ObstacleData;

// Water and obstacles block; every other cell is walkable.
enum class MapItemType : uint8_t {
  Nothing = 0,
  MapItemNormal = 1,
  MapItemWater = 2,
  MapItemObstacle = 3,
  MapItemTrap = 4,
  SpringBord = 5,
  Wheel = 6,
};

// A grid position is a column and a row, both counted from 1. On the map a row is MoveUtil::ActorPosScale deep.
class LevelLogicInfo {
 public:
  // False for a map without cells, or with absurdly many.
  bool Init(const MapConfig& mapCfg, const LevelData& levelData);

  TSVector ConvGridPosToMapPos(const TSVector2& gridPos) const;
  TSVector2 ConvMapPosToGridPos(const TSVector& mapPos) const;
  TSVector2 GetMapSize() const { return {m_width, m_height}; }

  // The last column and the last row never count as valid, although ways lead through them.
  bool IsValidGridPos(const TSVector2& gridPos) const;
  bool IsValidMapPos(const TSVector& mapPos) const { return IsValidGridPos(ConvMapPosToGridPos(mapPos)); }
  // Every walkable cell, by column and then by row.
  const std::vector<TSVector2>& GetEmptyPosList() const { return m_emptyGridPos; }

  // Appends the way's points, if there is a way.
  void FindPath(const TSVector& startPos, const TSVector& endPos, std::vector<TSVector>& movePath);

 private:
  void PlaceObstacle(const ObstacleData& obstacle);
  size_t IndexOf(int32_t column, int32_t row) const { return column * (m_height + 1) + row; }
  bool IsBlocked(int32_t column, int32_t row) const;

  int32_t m_width = 0;
  int32_t m_height = 0;
  TSVector2 m_startPos;  // of the cell (1, 1), before the rows are stretched
  std::vector<MapItemType> m_mapItemInfo;
  std::vector<TSVector2> m_emptyGridPos;
  std::optional<PathFinding::FindPath> m_findPath;
};

}  // namespace BattleCore
