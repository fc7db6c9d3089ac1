// Carries out a rule on an event, or fires a chance shot; the only repeat handle that heeds the global cooldown.
#pragma once

#include "BattleCore/combat/skills/SkillRuleEventHandleComm.h"
#include "BattleCore/combat/skills/repeat/SkillElementRepeatHandle.h"

namespace BattleCore {

class SkillRepeatRuleEventHandle final : public SkillTemplateRepeatHandle<SkillElemRuleEvent> {
 public:
  static constexpr const char* kName = "SkillRepeatRuleEventHandle";

  using SkillTemplateRepeatHandle::SkillTemplateRepeatHandle;

  static std::string CheckElementConfig(const SkillElemRuleEvent& element, uint32_t skillId);

  void OnShootTarget(const SkillTriggleShootData& shootData) override;
  void OnKillTarget(ActorEntity* target) override;
  void OnHited(ActorEntity* attacker) override;
  void OnPlaySkill(const SkillPlayData& playData) override;
  void OnTranslateFinish() override;
  void OnKilled() override;
  void OnStartBattle() override;

 private:
  bool IgnoresGCD() const { return !IsGlobal() && Trigger().m_shieldGGCD; }
  bool IsInGCD() const;
  void RecordGCD() const;
  bool IsAliveAndReady() const;
  bool CountShot() const;
  void TriggerRule(const SkillPlayData* playData = nullptr);
  void TriggerRuleWithoutTarget();
  bool RollChanceShot() const;
  void FireChanceShotAt(ActorEntity* target);
  void RaiseChanceShot();

  SkillRuleEventHandleComm m_comm{Caster(), SkillId(), m_elemData};
  // One record for all shots: a nested shot changes what the outer one's remaining handles see.
  SkillTriggleShootData m_shootData{.m_shootId = m_elemData.m_hitRandomTriggerHit.m_shootId};
};

}  // namespace BattleCore
