#include "GameLogic/common/rewards/BootyConfigMgr.h"

#include "GameLogic/app/DLogger.h"

namespace TzGame {

std::span<const ResDef::BootyConfig* const> BootyConfigMgr::GetBootyConfigByBootyID(int bootyId) const {
  const auto rows = m_booty.Find(static_cast<uint32_t>(bootyId));
  if (rows.empty()) DLogger::Error("get config {0} fail id {1}!", ResDef::BootyConfig::kName, bootyId);
  return rows;
}

}  // namespace TzGame
