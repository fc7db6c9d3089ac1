/*
 * Triggers the element's rule through m_comm, with the timing set by the event type. Random
 * selection loops until the stop, self triggers may be delayed and limited in number, and other
 * events trigger once in OnStart. A dead caster triggers nothing from the two timed kinds.
 */
#include "BattleCore/combat/skills/handles/SkillRuleEventHandle.h"

#include "BattleCore/kernel/actor/ActorEntity.h"

namespace BattleCore {

void SkillRuleEventHandle::OnStart() {
  if (m_elemData.m_eventType == SkillRuleEventType::RuleSelectRandomEnemy) {
    const FP interval = m_elemData.m_selectRandomEnemy.m_durTime;
    m_timer.StartLoop(Context(), "RuleSelectRandomEnemy", interval, [this] { RandomSelectEnemy(); });
  } else if (m_elemData.m_eventType == SkillRuleEventType::RuleSelfTrigger) {
    StartSelfTrigger();
  } else {
    m_comm.Trigger(&m_play);
  }
}

void SkillRuleEventHandle::StartSelfTrigger() {
  const SkillRuleEventSelfTrigger& rule = m_elemData.m_selfTriggerEvent;
  if (rule.m_loopType == SkillSelfTriggerLoopType::Once) {
    SelfTrigger();
  } else if (rule.m_delayStartTime > FP::EN4) {
    m_timer.StartOnce(Context(), "DelayRuleTimer", rule.m_delayStartTime, [this] { StartLoopSelfTrigger(); });
  } else {
    StartLoopSelfTrigger();
  }
}

void SkillRuleEventHandle::StartLoopSelfTrigger() {
  const SkillRuleEventSelfTrigger& rule = m_elemData.m_selfTriggerEvent;
  if (rule.m_runWhenTrigger) SelfTrigger();
  // The immediate trigger may have used up the last tick, and its Stop came before this loop
  // exists. With a tick count of 1 the loop must therefore not start.
  if (!AreTicksSpent()) m_timer.StartLoop(Context(), "RuleTimerTick", rule.m_intervalTime, [this] { SelfTrigger(); });
}

// Ticks that pass while the caster is dead are not counted.
void SkillRuleEventHandle::SelfTrigger() {
  if (Caster().IsDied()) return;
  m_comm.Trigger(&m_play);
  ++m_triggerCount;
  if (AreTicksSpent()) m_timer.Stop();
}

bool SkillRuleEventHandle::AreTicksSpent() const {
  const int32_t tickCount = m_elemData.m_selfTriggerEvent.m_tickCount;
  // A negative count never runs out; a count of 0 is spent from the outset.
  return tickCount >= 0 && m_triggerCount >= tickCount;
}

void SkillRuleEventHandle::RandomSelectEnemy() {
  if (!Caster().IsDied()) m_comm.Trigger(&m_play);
}

}  // namespace BattleCore
