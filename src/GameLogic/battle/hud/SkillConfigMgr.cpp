/*
 * Looks up skills and library entries by id directly in the tables. Building the singleton also
 * checks the attribute rows of sub-skills; that check only reports, and no lookup depends on it.
 */
#include "GameLogic/battle/hud/SkillConfigMgr.h"

#include <unordered_map>

#include "GameLogic/app/DLogger.h"
#include "GameProto/ResDef/SubSkillAttrConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/ResDictionary.h"

namespace TzGame {

SkillConfigMgr::SkillConfigMgr() {
  std::unordered_map<uint32_t, int> highestStack;
  const ResList<ResDef::SubSkillAttrConfig> rows;
  for (const ResDef::SubSkillAttrConfig& row : rows.Data()) {
    // An id that is already known keeps its entry, and isFirst is false. For one sub-skill, stacks
    // of 1, 2, 2 report the third row, and so do 1, 3, 2: the rows must rise, not merely differ.
    const auto [highest, isFirst] = highestStack.try_emplace(row.SkillID, row.StackNum);
    if (isFirst || highest->second < row.StackNum) {
      highest->second = row.StackNum;
    } else {
      DLogger::EditorFatal("invalid sub skill attr config, 重复SubSkillId[{0}] 叠加次数[{1}]", row.SkillID,
                           row.StackNum);
    }
  }
}

const ResDef::SkillBaseConfg* SkillConfigMgr::GetSkillBaseConfig(uint32_t skillId) const {
  return Table<ResDef::SkillBaseConfg>().Get(skillId);
}

const ResDef::RandomSkillLibraryConfig* SkillConfigMgr::GetRandomSkillLibraryConfigById(uint32_t id) const {
  return Table<ResDef::RandomSkillLibraryConfig>().Get(id);
}

int SkillConfigMgr::GetSkillIdByDispIdForEditor(int skillDispId) const {
  const auto skills = Table<ResDef::SkillBaseConfg>().Where(&ResDef::SkillBaseConfg::SkillDispID, skillDispId);
  // When several skills share the display, the first one found wins.
  return skills.empty() ? skillDispId : static_cast<int>(skills.front()->SkillID);
}

}  // namespace TzGame
