/*
 * Turns table rows into text for the windows and rows of martial arts. The functions keep no
 * state: each reads the row it is given or looks one up, and a missing row ends in empty text.
 * ValueOf formats the numbers for both the description and the bonus lines, so a percentage reads
 * the same in both.
 */
#include "GameLogic/cultivation/wuxue/WuXueConfigMgr.h"

#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameProto/ResDef/SkillBaseConfg.h"
#include "GameProto/ResDef/WuXueBaseConfig.h"
#include "GameProto/ResDef/WuXueLevelUpConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Format.h"

namespace TzGame::WuXueConfigMgr {
namespace {

std::string ValueOf(const ResDef::ResAttrImpactData& bonus) {
  return AttrHelper::ValueText(bonus.Value, AttrHelper::ShowsAsPercent(bonus.DataType, bonus.AddType));
}

// SkillID 0 marks a level without a skill and is not looked up. Callers must expect null in that
// case and also when the skill has no row.
const ResDef::SkillBaseConfg* SkillOf(const ResDef::WuXueLevelUpConfig& level) {
  return level.SkillID != 0 ? Table<ResDef::SkillBaseConfg>().Get(level.SkillID) : nullptr;
}

}  // namespace

std::string GetWuXueDesc(uint32_t wuXueId, uint32_t level) {
  const auto* base = Table<ResDef::WuXueBaseConfig>().Get(wuXueId);
  const auto* levelRow = Table<ResDef::WuXueLevelUpConfig>().Find(wuXueId, level);
  if (base == nullptr || levelRow == nullptr) return {};
  const ResDef::ResAttrImpactData& first = levelRow->ImpactData[0];
  // Desc is itself the pattern. Only the first place of ImpactData is read, and if it is empty a
  // plain "0" fills the gap.
  return Format(base->Desc, first.DataType != 0 ? ValueOf(first) : "0");
}

std::string SkillDescOf(const ResDef::WuXueLevelUpConfig& level) {
  const auto* skill = SkillOf(level);
  return skill ? skill->SkillDesc : "";
}

std::string CostMpOf(const ResDef::WuXueLevelUpConfig& level) {
  const auto* skill = SkillOf(level);
  return skill ? ToText(skill->CostMP) : "";
}

std::vector<ResDef::ResAttrImpactData> BonusesOf(const ResDef::WuXueLevelUpConfig& level) {
  std::vector<ResDef::ResAttrImpactData> bonuses;
  for (const ResDef::ResAttrImpactData& bonus : level.ImpactData) {
    if (bonus.DataType != 0 && bonus.Value != 0) bonuses.push_back(bonus);
  }
  return bonuses;
}

std::string SignedValueOf(const ResDef::ResAttrImpactData& bonus) {
  // ValueOf brings the minus of a negative value with it, so only a plus has to be added.
  return (bonus.Value > 0 ? " +" : " ") + ValueOf(bonus);
}

}  // namespace TzGame::WuXueConfigMgr
