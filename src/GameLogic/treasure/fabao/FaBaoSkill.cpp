/*
 * Builds what the skill row and dialogs show for a magic treasure by joining its saved skill
 * levels with the config tables. AllOf walks the positions, takes the texts for the current and
 * the next level, and lets SetActivation or SetNextLevel add the price and whatever stands in the
 * way. At runs the same build and picks one position, so a dialog and the row can't disagree about
 * a skill.
 */
#include "GameLogic/treasure/fabao/FaBaoSkill.h"

#include <algorithm>

#include "GameLogic/app/Tr.h"
#include "GameLogic/treasure/fabao/FaBaoData.h"
#include "GameProto/ResDef/FaBaoRows.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/RandomSkillLibraryConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/TreasureTexts.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

using ResDef::FaBaoSkillLvUpConfig;

constexpr uint32_t kSkillPositions = 4;

// A row names the price of leaving its level, and the treasure's level for reaching it.
void SetNextLevel(UnitSkill& skill, const FaBaoSkillLvUpConfig& now, const FaBaoSkillLvUpConfig* next,
                  uint32_t faBaoLevel) {
  // The price is set even if the treasure's level is too low, so both can be shown. With a next
  // row that needs level 20 and a treasure at 15, the obstacle names 20; without a next row there
  // is no obstacle.
  skill.cost = Cost::Of(now);
  if (next && faBaoLevel < next->NeedFaBaoLv)
    skill.obstacle = Tr(TextDefine::ID_LABEL_FABAO_UPLV_NEED_LEVEL, next->NeedFaBaoLv);
}

void SetActivation(UnitSkill& skill, const ResDef::FaBaoSkillActivateConfig& step, uint32_t faBaoLevel) {
  skill.cost = Cost::Of(step);
  if (faBaoLevel < step.NeedFaBaoLv) skill.obstacle = Tr(TextDefine::ID_LABEL_FABAO_ACTIVE_LEVEL, step.NeedFaBaoLv);
}

}  // namespace

std::vector<FaBaoSkill> FaBaoSkill::AllOf(const FaBaoData& data, uint32_t faBaoType) {
  const Table<FaBaoSkillLvUpConfig> levels;
  const Table<ResDef::RandomSkillLibraryConfig> library;
  const GrowthUnit faBao = data.GetFaBaoInfo(faBaoType);
  // A treasure that isn't active counts as level 0, so a requirement of 1 or more becomes an
  // obstacle.
  const uint32_t faBaoLevel = faBao.isActive ? faBao.level : 0;
  const auto* base = Table<ResDef::FaBaoBaseConfig>().Get(faBaoType);
  const auto* goods = base ? Table<ResDef::GoodsConfig>().Get(base->ActivateItemID) : nullptr;
  std::vector<FaBaoSkill> skills;
  for (uint32_t position = 1; position <= kSkillPositions; ++position) {
    const uint32_t level = data.GetFaBaoSkillLv(faBaoType, position);
    // A skill not yet activated is previewed as level 1: level 0 reads rows 1 and 2, and level 3
    // reads rows 3 and 4.
    const auto* now = levels.Find(faBaoType, std::max(level, 1u), position);
    const auto* next = levels.Find(faBaoType, std::max(level, 1u) + 1, position);
    const auto* text = now ? library.Get(now->SkillLibraryID) : nullptr;
    const auto* nextText = next ? library.Get(next->SkillLibraryID) : nullptr;
    // Skipped positions leave gaps in the result, so an entry must be found by its position and
    // not by its index.
    if (text == nullptr) continue;
    const auto* activation = level == 0 ? Table<ResDef::FaBaoSkillActivateConfig>().Get(faBaoType, position) : nullptr;
    if (level == 0 && activation == nullptr) continue;

    UnitSkill skill{.name = text->Name,
                    .icon = text->BuffIcon,
                    .level = level,
                    .effect = text->Desc,
                    .topTip = TextDefine::ID_TIPS_FA_BAO_MAX_LV};
    if (goods) skill.quality = goods->Quality;
    if (nextText) skill.nextEffect = nextText->Desc;
    // Both dereferences rest on the checks above: text exists only if now does, and level 0 gets
    // here only with an activation row.
    level > 0 ? SetNextLevel(skill, *now, next, faBaoLevel) : SetActivation(skill, *activation, faBaoLevel);
    skills.push_back({position, std::move(skill)});
  }
  return skills;
}

FaBaoSkill FaBaoSkill::At(const FaBaoData& data, uint32_t faBaoType, uint32_t skillPos) {
  const std::vector<FaBaoSkill> skills = AllOf(data, faBaoType);
  const FaBaoSkill* found = FindIn(skills, &FaBaoSkill::position, skillPos);
  // The skill is copied out because the list ends here. The fallback has position 0, which no real
  // skill has, as positions start at 1.
  return found ? *found : FaBaoSkill();
}

}  // namespace TzGame
