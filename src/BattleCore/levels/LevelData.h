// Where the monsters and obstacles of a map stand. Positions are cells of the grid: column and row, counted from 1.
#pragma once

#include <cstdint>
#include <vector>

#include "QorFixLib/TSVector2.h"

namespace BattleCore {

struct MonsterData {
  uint32_t m_Id = 0;
  TSVector2 m_Position;
  int32_t m_Wave = 0;  // counted from 1
};

struct ObstacleData {
  uint32_t m_Id = 0;     // of a MapItemCfg
  TSVector2 m_Position;  // of its first cell
};

struct LevelData {
  uint32_t m_LevelId = 0;
  std::vector<MonsterData> m_Monsters;
  std::vector<ObstacleData> m_Obstacles;
};

}  // namespace BattleCore
