// The static collision outlines of a map, as the host supplies them.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "QorFixLib/TSVector2.h"

namespace BattleCore {

struct LevelCollider {
  std::string name;                     // "GateClose", "GateClose_L" and "GateClose_R" mark the gates
  TSVector2 center;                     // in the ground plane
  std::vector<TSVector2> m_listVertex;  // relative to the centre
  bool m_loop = false;                  // a closed polygon, not an open chain
  int32_t layer = 0;
};

struct LevelColliderData {
  uint32_t m_levelId = 0;
  std::vector<LevelCollider> m_collider;
};

}  // namespace BattleCore
