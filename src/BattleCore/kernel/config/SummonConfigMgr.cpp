/*
 * Answers questions about summons with plain ids and numbers instead of rows, so callers get a
 * default where a row is missing. Skills and awakenings are loaded in the constructor and scanned
 * row by row; summons and stoves are looked up by key.
 */
#include "BattleCore/kernel/config/SummonConfigMgr.h"

namespace BattleCore {

SummonConfigMgr::SummonConfigMgr() {
  m_skills.CheckLoad();
  m_awakenings.CheckLoad();
}

uint32_t SummonConfigMgr::GetSummonSkillID(uint32_t summonID, uint32_t skillType, uint32_t level) const {
  // All three columns must match, and the first such row in the table wins. The result 0 means
  // that there is none.
  for (const SummonSkillConfig& row : m_skills.Data()) {
    if (row.SummonID == summonID && row.SkillType == skillType && row.SkillLv == level) return row.SummonSkillID;
  }
  return 0;
}

uint32_t SummonConfigMgr::GetSummonTime(uint32_t stoveLevel) const {
  const SummonStoveConfig* stove = m_stoves.TryGetValue(stoveLevel);
  return stove ? stove->FightTime : 0;
}

uint32_t SummonConfigMgr::GetBaseModelID(uint32_t summonID) const {
  const SummonBaseConfig* summon = m_summons.TryGetValue(summonID);
  return summon ? summon->ModelID : 0;
}

uint32_t SummonConfigMgr::GetAwakeModelID(uint32_t summonID, uint32_t awakeType, uint32_t level) const {
  for (const SummonAwakeConfig& row : m_awakenings.Data()) {
    if (row.SummonID == summonID && row.SummonAwakeType == awakeType && row.Level == level) return row.ModelID;
  }
  return 0;
}

FP SummonConfigMgr::GetSummonSpeed(uint32_t summonID) const {
  const SummonBaseConfig* summon = m_summons.TryGetValue(summonID);
  // An unknown summon gets speed 1, not 0 as with the other defaults, so it still has a usable
  // speed.
  return summon ? summon->Speed : FP::One;
}

uint32_t SummonConfigMgr::GetSummonAI(uint32_t summonID, int32_t index) const {
  const SummonBaseConfig* summon = m_summons.TryGetValue(summonID);
  // With three AI entries, indexes 0 to 2 are valid; -1 and 3 give 0. The null test comes first,
  // so an unknown summon is not read.
  return summon && index >= 0 && index < std::ssize(summon->SummonAI) ? summon->SummonAI[index] : 0;
}

}  // namespace BattleCore
