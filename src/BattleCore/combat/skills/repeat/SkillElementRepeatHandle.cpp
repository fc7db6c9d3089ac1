/*
 * Gives repeat handles their access to the skill, the caster and the battle, and times their
 * reactions to the start of a battle. Firings form a chain of one-shot timers, each of which sets
 * up the next until the count is reached. Destroy breaks the chain before the derived class cleans
 * up.
 */
#include "BattleCore/combat/skills/repeat/SkillElementRepeatHandle.h"

#include "BattleCore/combat/skills/SkillRepeatMgr.h"
#include "BattleCore/combat/skills/repeat/SkillRepeatPlayData.h"

namespace BattleCore {

uint32_t SkillElementRepeatHandle::SkillId() const { return m_playData.SkillId(); }

SkillRepeatMgr& SkillElementRepeatHandle::RepeatMgr() const { return m_playData.RepeatMgr(); }

BattleContext& SkillElementRepeatHandle::Context() const { return RepeatMgr().Context(); }

ActorEntity& SkillElementRepeatHandle::Caster() const { return *RepeatMgr().OwnActor(); }

CreateBulletBaseParam SkillElementRepeatHandle::BulletBase() const { return {&Caster(), &m_playData.Config()}; }

bool SkillElementRepeatHandle::FiresOnShot(const SkillElemData& element, int32_t shootId) {
  const SkillRepeatTriggleParam& trigger = element.m_triggleRepeat;
  return trigger.m_shootId == shootId && (trigger.m_eventType == SkillRepeatTriggleEvent::ShootEvent ||
                                          trigger.m_eventType == SkillRepeatTriggleEvent::KillTarget);
}

void SkillElementRepeatHandle::TriggerStartBattle(int32_t firingCount, int32_t skillsStartedBefore) {
  m_maxStartBattleCount = firingCount;
  // With a delay of 2 and one skill started before, the first firing comes after 4.
  StartBattleTimer(Trigger().m_startBattleDelayTime * (skillsStartedBefore + 1));
}

void SkillElementRepeatHandle::StartBattleTimer(FP delay) {
  // Drops timers that are already null, so the list does not grow with each firing.
  std::erase_if(m_startBattleTimers, [](const FTimer& timer) { return timer.IsNull(); });
  m_startBattleTimers.push_back(Context().timerMgr->CreateOnceTimer("RepeatStartBattle", delay, [this] {
    ++m_currStartBattleCount;
    OnStartBattle();
    if (m_currStartBattleCount < m_maxStartBattleCount) StartBattleTimer(Trigger().m_startBattleDurTime);
  }));
}

void SkillElementRepeatHandle::Destroy() {
  // If OnStartBattle leads to this call, the timer's callback then finds the count reached and
  // starts no further timer.
  m_maxStartBattleCount = 0;
  for (const FTimer& timer : m_startBattleTimers) Context().timerMgr->DestroyTimer(timer);
  OnDestroy();
}

}  // namespace BattleCore
