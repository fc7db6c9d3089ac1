/*
 * Builds the display form of a spirit skill from its id and level, using the table row of that
 * level and the one after it.
 */
#include "GameLogic/companion/spirit/SpiritSkill.h"

#include "GameProto/ResDef/SpiritSkillLvUpConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

UnitSkill SpiritSkillOf(const net::CSSpiritSkillEntry& entry) {
  UnitSkill skill{.level = entry.Level, .topTip = TextDefine::ID_LABEL_EQUIP_MAX_UPSTAR};
  const Table<ResDef::SpiritSkillLvUpConfig> levels;
  const auto* now = levels.Get(entry.SkillID, entry.Level);
  if (now == nullptr) return skill;
  skill.name = now->SKillName;
  skill.icon = now->SkillIcon;
  skill.quality = now->SkillQuality;
  skill.effect = now->SKillDesc;
  // The price of the next level stands in the current level's row. At the top level no next row is
  // found and nextEffect is not set.
  skill.cost = Cost::Of(*now);
  if (const auto* next = levels.Find(entry.SkillID, entry.Level + 1)) skill.nextEffect = next->SKillDesc;
  return skill;
}

}  // namespace TzGame
