/*
 * Looks up custom bosses and their buffs in the tables, keeping no copy of its own.
 */
#include "GameLogic/modes/customboss/CustomBossCfgMgr.h"

#include "GameProto/Table.h"

namespace TzGame {

std::span<const ResDef::CustomBossConfig> CustomBossCfgMgr::GetCustomBossList() const {
  return Table<ResDef::CustomBossConfig>().All();
}

const ResDef::CustomBossConfig* CustomBossCfgMgr::GetCustomBossById(int id) const {
  return Table<ResDef::CustomBossConfig>().Get(id);
}

// The vector belongs to the caller, but its pointers lead to the table's rows.
std::vector<const ResDef::CustomBossBuffConfig*> CustomBossCfgMgr::GetBuffListByBossId(int bossId) const {
  return Table<ResDef::CustomBossBuffConfig>().Where(&ResDef::CustomBossBuffConfig::BossID, bossId);
}

}  // namespace TzGame
