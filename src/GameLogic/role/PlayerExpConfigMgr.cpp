/*
 * Looks up rows of the level table, either exactly or by falling back to a lower level, and uses
 * the second way to judge the current role's stamina.
 */
#include "GameLogic/role/PlayerExpConfigMgr.h"

#include "GameLogic/app/DLogger.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/Table.h"

namespace TzGame {

using ResDef::PlayerExpConfig;

const PlayerExpConfig* PlayerExpConfigMgr::GetPlayerExpConfig(uint32_t level) const {
  const PlayerExpConfig* row = Table<PlayerExpConfig>().Find(level);
  if (row == nullptr) DLogger::Error("get player exp config failed, lv {0}", level);
  return row;
}

const PlayerExpConfig* PlayerExpConfigMgr::GetPlayerExpConfigSafely(uint32_t level) const {
  if (const PlayerExpConfig* exact = Table<PlayerExpConfig>().Find(level)) return exact;

  const PlayerExpConfig* nearest = nullptr;
  for (const PlayerExpConfig& row : Table<PlayerExpConfig>()) {
    // With rows for levels 1 to 100, level 103 gives row 100. A level below the lowest row gives
    // null.
    if (row.Level < level && (nearest == nullptr || row.Level > nearest->Level)) nearest = &row;
  }
  return nearest;
}

bool PlayerExpConfigMgr::IsHeroStmaMax() const {
  const PlayerData* role = CurrentRole();
  if (role == nullptr) return false;
  const PlayerExpConfig* row = GetPlayerExpConfigSafely(role->Level());
  // Without a row there is no cap to reach, which counts as full.
  return row == nullptr || role->Stma() >= row->MaxStma;
}

}  // namespace TzGame
