// Carries out a rule during a cast: once at its start, or on a timer until the element stops.
#pragma once

#include "BattleCore/combat/skills/SkillRuleEventHandleComm.h"
#include "BattleCore/combat/skills/SkillTimer.h"
#include "BattleCore/combat/skills/handles/SkillElementHandle.h"

namespace BattleCore {

class SkillRuleEventHandle final : public SkillTemplateHandle<SkillElemRuleEvent> {
 public:
  static constexpr const char* kName = "SkillRuleEventHandle";

  using SkillTemplateHandle::SkillTemplateHandle;

 private:
  void OnStart() override;
  void OnStop() override { m_timer.Stop(); }
  // A rule may stop its own cast before it has started its timer.
  void OnDestroy() override { m_timer.Stop(); }
  void StartSelfTrigger();
  void StartLoopSelfTrigger();
  void SelfTrigger();
  bool AreTicksSpent() const;
  void RandomSelectEnemy();

  SkillRuleEventHandleComm m_comm{Caster(), SkillId(), m_elemData};
  // First the delay of a looping self trigger, then its loop.
  SkillTimer m_timer;
  int32_t m_triggerCount = 0;
};

}  // namespace BattleCore
