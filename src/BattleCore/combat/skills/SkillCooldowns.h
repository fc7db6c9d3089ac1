// The cooldowns of one actor's skills.
#pragma once

#include <unordered_map>

#include "BattleCore/kernel/actor/SkillCDInfo.h"

namespace BattleCore {

struct SkillBaseConfg;

class SkillCooldowns {
 public:
  // The reduction shortens only skills that cost MP, and a skill keeps the length that its first cast gave it.
  void Start(const SkillBaseConfg& config, FP reduction, FP now);
  bool IsRunning(uint32_t skillId, FP now) const;
  // 1 at the start, 0 when the skill is ready.
  FP ShareLeft(uint32_t skillId, FP now) const;
  void Clear() { m_cooldowns.clear(); }

 private:
  const SkillCDInfo* FindRunning(uint32_t skillId, FP now) const;

  std::unordered_map<uint32_t, SkillCDInfo> m_cooldowns;
};

}  // namespace BattleCore
