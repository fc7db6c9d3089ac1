// The rules of a rule-event element, which casts and repeat elements share: each raises events on the caster's
// repeat manager.
#pragma once

#include <optional>

#include "BattleCore/combat/display/SkillElemRuleEvent.h"
#include "BattleCore/combat/skills/SkillTriggleShootData.h"

namespace BattleCore {

class SkillPlayData;

class SkillRuleEventHandleComm {
 public:
  SkillRuleEventHandleComm(ActorEntity& caster, uint32_t skillId, const SkillElemRuleEvent& element)
      : m_caster(caster), m_skillId(skillId), m_elemData(element) {}

  // Whether the rule counts as carried out. The rules about the cast's target need the cast.
  bool Trigger(const SkillPlayData* playData = nullptr);
  // With the caster's treasure bonus, where the element asks for it.
  FP Chance(FP baseChance) const;

 private:
  bool RollChance(FP baseChance) const;
  void TriggerHitLockTarget(const SkillPlayData* playData) const;
  void TriggerHitGroundEvent(const SkillPlayData* playData) const;
  std::optional<TSVector> GroundEventCenter(const SkillPlayData* playData) const;
  TSVector RandomPointInSight(const TSVector& center) const;
  bool TriggerSelectEnemy();
  void TriggerSelfEvent();

  ActorEntity& m_caster;
  const uint32_t m_skillId;
  const SkillElemRuleEvent& m_elemData;
  // Starts at 0, so a rule with a cool-down is silent until the battle is that old.
  FP m_lastTriggerTime;
  // One record for all shots: a nested shot changes what the outer one's remaining handles see.
  SkillTriggleShootData m_selectShootData;
};

}  // namespace BattleCore
