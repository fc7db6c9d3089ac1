/*
 * Finds the drops that share a booty id. An unknown id gives an empty group, so a caller can loop
 * over the result without a check.
 */
#include "BattleCore/kernel/config/BootyCfgMgr.h"

#include "QorProtoBase/BLogger.h"

namespace BattleCore {

RowGroup<BootyConfig> BootyCfgMgr::GetBootyConfigByBootyID(int32_t bootyID) const {
  const RowGroup<BootyConfig> drops = m_drops.Find(bootyID);
  if (drops.empty()) BLogger::Error("get config {0} fail id {1}!", ResBinUtil::FullName<BootyConfig>(), bootyID);
  return drops;
}

}  // namespace BattleCore
