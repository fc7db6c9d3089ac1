/*
 * Keeps the summon state pushed by the server and answers whether a beast, a form, a skill or the
 * stove can take its next step. The three update methods write m_state, and everything else reads
 * from it together with the config tables. EntryOf stands in for beasts not yet activated, so they
 * can be described with the same code as owned ones. The single checks are combined by
 * CheckPageRedPoint for each tab, and by CheckAllPageRed for the whole window.
 */
#include "GameLogic/companion/summon/SummonDataMgr.h"

#include "GameLogic/companion/summon/EnumSummonUITabType.h"
#include "GameProto/ResDef/SummonRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSNotifySummonData.h"
#include "GameProto/net/CSNotifySummonFightData.h"
#include "GameProto/rules/SummonWorth.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

using namespace ResDef;

void SummonDataMgr::UpdateSummonData(const net::CSNotifySummonData& push) {
  // The total is overwritten by partial pushes too, while the list of beasts is replaced only if
  // IsAll is set and otherwise merged by SummonID.
  m_state.fightVal = push.FightVal;
  MergeUnits(m_state.summons, push.SummonList, push.IsAll != 0, &net::CSSummonEntry::SummonID);
}

void SummonDataMgr::UpdateSummonFightData(const net::CSNotifySummonFightData& push) {
  // The whole line-up is replaced each time, so a beast missing from the push no longer counts as
  // fighting.
  m_state.fightList.assign(push.FightList.begin(), push.FightList.end());
}

const net::CSSummonEntry* SummonDataMgr::GetSummonInfoById(uint32_t summonId) const {
  return FindIn(m_state.summons, &net::CSSummonEntry::SummonID, summonId);
}

net::CSSummonEntry SummonDataMgr::EntryOf(uint32_t summonId) const {
  const net::CSSummonEntry* owned = GetSummonInfoById(summonId);
  return owned ? *owned : net::CSSummonEntry{.SummonID = summonId, .Level = 1};
}

GrowthUnit SummonDataMgr::GetUnit(uint32_t summonId) const {
  const auto* summon = Table<SummonBaseConfig>().Get(summonId);
  // An id unknown to the table gives a unit with nothing but its id set.
  if (summon == nullptr) return {.id = summonId};
  const uint32_t level = EntryOf(summonId).Level;
  const Table<SummonLevelConfig> levels;
  // The owned entry is passed as a pointer, null for a beast not activated, while the level comes
  // from EntryOf and is then 1.
  GrowthUnit unit = GrowthUnit::Of(summonId, GetSummonInfoById(summonId), *summon, levels.Get(summonId, level),
                                   levels.Find(summonId, level + 1));
  unit.isFighting = std::ranges::count(m_state.fightList, summonId) > 0;
  return unit;
}

std::vector<GrowthUnit> SummonDataMgr::GetUnits() const {
  std::vector<GrowthUnit> units;
  for (const SummonBaseConfig& summon : Table<SummonBaseConfig>()) units.push_back(GetUnit(summon.SummonID));
  return units;
}

bool SummonDataMgr::CheckSummonAwakeUpCanLvUp(uint32_t summonId, uint32_t awakeType) const {
  const uint32_t level = SummonWorth::AwakeLevelOf(EntryOf(summonId), awakeType);
  const Table<SummonAwakeConfig> forms;
  const auto* now = forms.Find(summonId, awakeType, level);
  // The cost of a step stands in the row of the current level. At level 3 the rows for 3 and 4
  // must both exist and the cost in row 3 must be met; at the top level the second lookup fails
  // and the answer is false.
  return now != nullptr && forms.Find(summonId, awakeType, level + 1) != nullptr && Cost::Of(*now).IsMet();
}

bool SummonDataMgr::CheckSummonsSkillCanLvUp(uint32_t summonId, uint32_t skillType) const {
  const uint32_t level = SummonWorth::SkillLevelOf(EntryOf(summonId), skillType);
  // Level 0 counts as a skill the beast doesn't have, which can't be raised here. The check for
  // forms has no such rule, so a form may start from 0.
  if (level == 0) return false;
  const Table<SummonSkillConfig> skills;
  const auto* now = skills.Find(summonId, skillType, level);
  return now != nullptr && skills.Find(summonId, skillType, level + 1) != nullptr && Cost::Of(*now).IsMet();
}

// The stove holds its fire itself.
bool SummonDataMgr::CheckSummonStoveCanLvUp() const {
  const Table<SummonStoveConfig> stoves;
  const auto* now = stoves.Find(m_state.stove.Level);
  // Compares the stove's own LingHuo with the need in the current row: 120 against 100 allows the
  // step if a next level exists.
  return now != nullptr && stoves.Find(m_state.stove.Level + 1) != nullptr &&
         m_state.stove.LingHuo >= now->NeedMoneyCnt;
}

bool SummonDataMgr::CheckPageRedPoint(EnumSummonUITabType tab) const {
  // Walks only the activated beasts, so a form that could be paid for on a beast not yet activated
  // lights no tab.
  const auto anySummon = [this](const auto& canAdvance) { return std::ranges::any_of(m_state.summons, canAdvance); };
  switch (tab) {
    case EnumSummonUITabType::TYPE_BASE_INFO:
      // Goes through all beasts in the table, not just the owned ones, because one waiting for
      // activation must light this tab too.
      return std::ranges::any_of(GetUnits(),
                                 [](const GrowthUnit& unit) { return unit.CanActivate() || unit.CanLevelUp(); });
    case EnumSummonUITabType::TYPE_WAKE_UP:
      return anySummon([this](const net::CSSummonEntry& summon) {
        return std::ranges::any_of(SummonWorth::FormsOf(summon.SummonID), [&](const SummonAwakeConfig* form) {
          return CheckSummonAwakeUpCanLvUp(summon.SummonID, form->SummonAwakeType);
        });
      });
    case EnumSummonUITabType::TYPE_Skill:
      return anySummon([this](const net::CSSummonEntry& summon) {
        return std::ranges::any_of(summon.SkillList, [&](const net::CSSummonSkillEntry& skill) {
          return CheckSummonsSkillCanLvUp(summon.SummonID, skill.SkillType);
        });
      });
    case EnumSummonUITabType::TYPE_FAIRT_FURNACE: return CheckSummonStoveCanLvUp();
    default: return false;
  }
}

bool SummonDataMgr::CheckAllPageRed() const {
  using enum EnumSummonUITabType;
  // TYPE_NONE is left out, as CheckPageRedPoint answers false for it. A new tab has to be added
  // both here and to that switch. The search stops at the first tab with a red point.
  return std::ranges::any_of(std::initializer_list{TYPE_BASE_INFO, TYPE_WAKE_UP, TYPE_Skill, TYPE_FAIRT_FURNACE},
                             [this](EnumSummonUITabType tab) { return CheckPageRedPoint(tab); });
}

}  // namespace TzGame
