/*
 * Each getter tests for the goods row first and otherwise reads the equipment row without a check,
 * relying on the constructors to have set one of them.
 */
#include "GameLogic/config/ItemConfigData.h"

#include <algorithm>

#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/RoleBodyType.h"

namespace TzGame {

const std::string& ItemConfigData::IconName() const {
  const PlayerData* player = CurrentRole();
  const bool isFemale = player && player->BodyType() == ResDef::RoleBodyType::ROLE_BODY_FEMALE;
  const std::string& femaleIcon = m_goodsCfg ? m_goodsCfg->IconName_Women : m_equipCfg->IconFemale;
  if (isFemale && !femaleIcon.empty()) return femaleIcon;
  return m_goodsCfg ? m_goodsCfg->IconName_Man : m_equipCfg->Icon;
}

uint32_t ItemConfigData::WearMinLv() const {
  // The floor is applied before the cast, so an equipment level of -3 becomes 1 and not a huge
  // unsigned number.
  return m_goodsCfg ? std::max(m_goodsCfg->UseLevel, 1u) : static_cast<uint32_t>(std::max(m_equipCfg->WearMinLv, 1));
}

}  // namespace TzGame
