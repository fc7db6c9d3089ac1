/*
 * Builds the view of a skill from its level in the role's data and the table rows for that level
 * and the next. At does the work for one position, and AllOf calls it for each position in turn,
 * dropping those without a row.
 */
#include "GameLogic/pet/bianshen/BianShenSkill.h"

#include <algorithm>

#include "GameLogic/app/Tr.h"
#include "GameLogic/pet/bianshen/BianShenConfigMgr.h"
#include "GameLogic/pet/bianshen/BianShenData.h"
#include "GameProto/ResDef/BianShenRows.h"
#include "GameProto/Table.h"
#include "GameProto/texts/PetTexts.h"

namespace TzGame {
namespace {

// Positions count from 1; a position of 0 in a result marks a missing skill, which AllOf relies
// on.
constexpr uint32_t kSkillPositions = 5;

}  // namespace

std::vector<BianShenSkill> BianShenSkill::AllOf(const BianShenData& data, uint32_t bianShenType) {
  std::vector<BianShenSkill> skills;
  for (uint32_t position = 1; position <= kSkillPositions; ++position) {
    BianShenSkill skill = At(data, bianShenType, position);
    if (skill.position != 0) skills.push_back(std::move(skill));
  }
  return skills;
}

BianShenSkill BianShenSkill::At(const BianShenData& data, uint32_t bianShenType, uint32_t skillPos) {
  const uint32_t level = data.GetBianShenSkillLv(bianShenType, skillPos);
  const Table<ResDef::BianShenSkillLvUpConfig> levels;
  // A skill not yet learned has level 0 but is described by row 1, with row 2 as its next. The
  // level stored below stays 0, so the two cases remain distinct.
  const auto* now = levels.Find(bianShenType, std::max(level, 1u), skillPos);
  if (now == nullptr) return {};
  const auto* next = levels.Find(bianShenType, std::max(level, 1u) + 1, skillPos);
  const auto* gate = Table<ResDef::BianShenSkillActivateConfig>().Find(bianShenType, skillPos);
  const auto* form = Table<ResDef::BianShenBaseConfig>().Find(bianShenType);

  BianShenSkill result{.position = skillPos, .hasStarGate = gate && gate->NeedBianShenStarLv != 0};
  UnitSkill& skill = result.skill;
  skill.name = now->SKillName;
  skill.icon = BianShenConfigMgr::IconOf(*now);
  if (form) skill.quality = form->Quality;
  skill.level = level;
  skill.effect = now->SKillDesc;
  if (next) skill.nextEffect = next->SKillDesc;
  skill.cost = Cost::Of(*now);
  // An unlearned skill behind a gate names the star that opens it. Otherwise the obstacle is the
  // transformation's level, compared with the demand in the next row: at level 18 with 20 needed
  // it is set, at 20 it is not.
  if (!skill.IsLearned() && result.hasStarGate) {
    skill.obstacle = Tr(TextDefine::ID_LABEL_BIANSHEN_JIE_OPEN, gate->NeedBianShenStarLv);
  } else if (next && data.GetBianShenInfo(bianShenType).level < next->NeedBianShenLv) {
    skill.obstacle = Tr(TextDefine::ID_LABEL_BIANSHEN_UPLV_NEED_LEVEL, next->NeedBianShenLv);
  }
  return result;
}

}  // namespace TzGame
