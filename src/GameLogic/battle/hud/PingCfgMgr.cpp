/*
 * Finds the row for a delay in a single pass over the table, remembering the fallback on the way.
 */
#include "GameLogic/battle/hud/PingCfgMgr.h"

#include "GameProto/Table.h"

namespace TzGame::PingCfgMgr {

const ResDef::PingConfig* GetConfig(int pingMs) {
  const ResDef::PingConfig* highest = nullptr;
  for (const ResDef::PingConfig& range : Table<ResDef::PingConfig>()) {
    if (range.PingRangeMin <= pingMs && pingMs <= range.PingRangeMax) return &range;
    // With ranges 0 to 100 and 101 to 300, a delay of 500 fits neither and gets the second; so
    // does one below 0.
    if (highest == nullptr || range.PingRangeMax > highest->PingRangeMax) highest = &range;
  }
  return highest;
}

}  // namespace TzGame::PingCfgMgr
