/*
 * Keeps a start time and a length for each skill and works out the rest from the time the caller
 * passes in, so an entry need not be ticked, or removed when it runs out.
 */
#include "BattleCore/combat/skills/SkillCooldowns.h"

#include "GameProto/BattleCore/SkillBaseConfg.h"
#include "QorFixLib/TSMath.h"

namespace BattleCore {

void SkillCooldowns::Start(const SkillBaseConfg& config, FP reduction, FP now) {
  if (config.SkillCD == 0) return;
  const FP length = config.CostMP != 0 ? TSMath::Max(0, config.SkillCD - reduction) : FP(config.SkillCD);
  // try_emplace leaves an existing entry as it is, so a later cast only moves its start. With
  // SkillCD 10 and a reduction of 3, the first cast of a skill that costs MP stores 7, and a later
  // reduction of 5 still leaves 7.
  m_cooldowns.try_emplace(config.SkillID, SkillCDInfo{now, length}).first->second.m_startTime = now;
}

bool SkillCooldowns::IsRunning(uint32_t skillId, FP now) const { return FindRunning(skillId, now) != nullptr; }

FP SkillCooldowns::ShareLeft(uint32_t skillId, FP now) const {
  const SkillCDInfo* cooldown = FindRunning(skillId, now);
  return cooldown ? cooldown->LeftTime(now) / cooldown->m_cdTime : FP::Zero;
}

const SkillCDInfo* SkillCooldowns::FindRunning(uint32_t skillId, FP now) const {
  const auto found = m_cooldowns.find(skillId);
  return found != m_cooldowns.end() && found->second.LeftTime(now) > 0 ? &found->second : nullptr;
}

}  // namespace BattleCore
