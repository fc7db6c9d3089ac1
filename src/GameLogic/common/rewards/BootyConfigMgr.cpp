/*
 * Looks up reward rows by booty id, which may match several, and boss rows by event id; it holds
 * no data of its own.
 */
#include "GameLogic/common/rewards/BootyConfigMgr.h"

#include "GameLogic/app/DLogger.h"
#include "GameProto/Table.h"

namespace TzGame {

std::vector<const ResDef::BootyConfig*> BootyConfigMgr::GetBootyConfigByBootyID(int bootyId) const {
  const auto rows = Table<ResDef::BootyConfig>().Where(&ResDef::BootyConfig::BootyID, bootyId);
  if (rows.empty()) DLogger::Error("get config {0} fail id {1}!", ResDef::BootyConfig::kName, bootyId);
  return rows;
}

// Unlike the booty lookup, this one logs nothing itself when the id has no row.
const ResDef::MysteriousLadyBossConfig* BootyConfigMgr::GetMysteriousLadyBossConfig(int eventId) const {
  return Table<ResDef::MysteriousLadyBossConfig>().Find(eventId);
}

}  // namespace TzGame
