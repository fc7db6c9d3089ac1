/*
 * Answers questions about hell's config tables and keeps no state of its own. Lookups by key can
 * find no row, so callers must test the pointer they get. The two list getters return a view of
 * the table's rows or pointers to them, not copies.
 */
#include "GameLogic/level/hell/HellLevelCfgMgr.h"

#include "GameProto/ResDef/HellLevelTypeConfig.h"
#include "GameProto/Table.h"

namespace TzGame {

const ResDef::HellDifficultTypeConfig* HellLevelCfgMgr::GetHellDifficultTypeCfg(int redoubleCnt) const {
  return Table<ResDef::HellDifficultTypeConfig>().Get(redoubleCnt);
}

std::string_view HellLevelCfgMgr::GetHellLevelTypeIcon(net::HellLevelType type) const {
  // The type for none is answered here, before Get could report a missing row for it.
  if (type == net::HellLevelType::HELL_LEVEL_TYPE_NONE) return {};
  const auto* row = Table<ResDef::HellLevelTypeConfig>().Get(static_cast<int>(type));
  return row ? std::string_view(row->Icon) : std::string_view();
}

std::span<const ResDef::WuXingSkillActiveAddAttrConfig> HellLevelCfgMgr::GetWuXingSkillActiveAddAttrCfgs() const {
  const auto& rows = Table<ResDef::WuXingSkillActiveAddAttrConfig>();
  return {rows.begin(), rows.end()};
}

std::vector<const ResDef::RandomSkillLibGroupConfig*> HellLevelCfgMgr::GetRandomSkillLibGroupCfgList(
    int groupId) const {
  using Member = ResDef::RandomSkillLibGroupConfig;
  return Table<Member>().Where(&Member::RandomSkillLibGroupID, groupId);
}

}  // namespace TzGame
