/*
 * Lays a map's obstacles out on a grid of cells and answers from it which cells block, where they
 * lie on the map and how to walk around them. Init sizes the grid and lets the obstacles write
 * their types into it, and only then gathers the walkable cells and sets up the path finder, which
 * asks the same grid what blocks. FindPath turns map points into cells, searches, and turns the
 * cells it gets back into map points.
 */
#include "BattleCore/levels/LevelLogicInfo.h"

#include <algorithm>

#include "BattleCore/kernel/config/MonsterCfgMgr.h"
#include "BattleCore/kernel/move/MoveUtil.h"
#include "BattleCore/levels/LevelData.h"
#include "GameProto/BattleCore/MapConfig.h"

namespace BattleCore {
namespace {

constexpr uint32_t kLongestMapSide = 4'000;

}  // namespace

bool LevelLogicInfo::Init(const MapConfig& mapCfg, const LevelData& levelData) {
  if (std::min(mapCfg.Width, mapCfg.Height) < 1 || std::max(mapCfg.Width, mapCfg.Height) > kLongestMapSide)
    return false;
  m_width = static_cast<int32_t>(mapCfg.Width);
  m_height = static_cast<int32_t>(mapCfg.Height);
  // With a width of 10 this gives x = -5, so columns 1 to 10 lie at x = -5 to 4.
  m_startPos = {-(m_width / 2), -(m_height / 2)};

  // Column 0 and row 0 have entries too, so positions counted from 1 need no shift: 10 columns by
  // 20 rows take 10 * 21 + 20 + 1 = 231 entries.
  m_mapItemInfo.assign(IndexOf(m_width, m_height) + 1, MapItemType::Nothing);
  for (const ObstacleData& obstacle : levelData.m_Obstacles) PlaceObstacle(obstacle);

  m_emptyGridPos.clear();
  for (int32_t column = 1; column <= m_width; ++column) {
    for (int32_t row = 1; row <= m_height; ++row) {
      if (!IsBlocked(column, row)) m_emptyGridPos.emplace_back(column, row);
    }
  }
  // The callback holds this object's address, so the object has to stay where it is once Init has
  // run.
  m_findPath.emplace(m_width, m_height, [this](PathFinding::Cell cell) { return IsBlocked(cell.x, cell.y); });
  return true;
}

// It overwrites what earlier obstacles have put into its cells. One that starts in row 0 still reaches into the map.
void LevelLogicInfo::PlaceObstacle(const ObstacleData& obstacle) {
  const MapItemCfg* item = MonsterCfgMgr::Instance().GetSceneItemCfg(obstacle.m_Id);
  const int32_t firstColumn = obstacle.m_Position.x.AsInt();
  const int32_t firstRow = obstacle.m_Position.y.AsInt();
  if (!item || firstColumn < 1 || firstColumn > m_width || firstRow < 0 || firstRow > m_height) return;

  const auto type = static_cast<MapItemType>(item->Type);
  // The sum is made in 64 bits so that a huge item size can't overflow before it is cut to the
  // map. An item 5 wide in column 8 of a map 10 wide covers min(12, 10), so columns 8 to 10.
  const int64_t lastColumn = std::min<int64_t>(firstColumn + int64_t{item->Width} - 1, m_width);
  const int64_t lastRow = std::min<int64_t>(firstRow + int64_t{item->Height} - 1, m_height);
  for (int32_t column = firstColumn; column <= lastColumn; ++column) {
    for (int32_t row = firstRow; row <= lastRow; ++row) m_mapItemInfo[IndexOf(column, row)] = type;
  }
  m_mapItemInfo[IndexOf(firstColumn, firstRow)] = type;  // even an item without a size has its own cell
}

bool LevelLogicInfo::IsBlocked(int32_t column, int32_t row) const {
  const MapItemType type = m_mapItemInfo[IndexOf(column, row)];
  return type == MapItemType::MapItemWater || type == MapItemType::MapItemObstacle;
}

TSVector LevelLogicInfo::ConvGridPosToMapPos(const TSVector2& gridPos) const {
  return {m_startPos.x + gridPos.x - 1, MoveUtil::GroundHeight,
          (m_startPos.y + gridPos.y - 1) * MoveUtil::ActorPosScale};
}

// Rounds to the nearest cell: on a map 10 wide, x = -3.8 gives Round(1.2) + 1, which is column 2.
TSVector2 LevelLogicInfo::ConvMapPosToGridPos(const TSVector& mapPos) const {
  return {FP::Round(mapPos.x - m_startPos.x) + 1, FP::Round(mapPos.z / MoveUtil::ActorPosScale - m_startPos.y) + 1};
}

bool LevelLogicInfo::IsValidGridPos(const TSVector2& gridPos) const {
  // The range has to be checked first, because IsBlocked indexes the grid without a check of its
  // own.
  if (gridPos.x <= 0 || gridPos.x >= m_width || gridPos.y <= 0 || gridPos.y >= m_height) return false;
  return !IsBlocked(gridPos.x.AsInt(), gridPos.y.AsInt());
}

void LevelLogicInfo::FindPath(const TSVector& startPos, const TSVector& endPos, std::vector<TSVector>& movePath) {
  if (!m_findPath) return;
  for (const PathFinding::Cell cell :
       m_findPath->FindingPath(ConvMapPosToGridPos(startPos), ConvMapPosToGridPos(endPos))) {
    movePath.push_back(ConvGridPosToMapPos({cell.x, cell.y}));
  }
}

}  // namespace BattleCore
