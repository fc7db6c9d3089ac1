/*
 * Moves an element handle from INIT through RUN to STOP, calling the subclass hooks on the way,
 * and never back. A handle stopped before its start can no longer start.
 */
#include "BattleCore/combat/skills/handles/SkillElementHandle.h"

#include <utility>

#include "BattleCore/combat/bullets/BulletParams.h"
#include "BattleCore/combat/skills/SkillPlayData.h"

namespace BattleCore {

void SkillElementHandle::Start() {
  if (m_status != SkillElementStatus::ELEM_STATUS_INIT) return;
  m_status = SkillElementStatus::ELEM_STATUS_RUN;
  OnStart();
}

void SkillElementHandle::Stop() {
  // The status changes before OnStop runs, so a nested Stop does not run it twice.
  if (std::exchange(m_status, SkillElementStatus::ELEM_STATUS_STOP) == SkillElementStatus::ELEM_STATUS_RUN) OnStop();
}

void SkillElementHandle::Destroy() {
  Stop();
  OnDestroy();
}

BattleContext& SkillElementHandle::Context() const { return m_play.Context(); }

ActorEntity& SkillElementHandle::Caster() const { return *m_play.CasterActor(); }

uint32_t SkillElementHandle::SkillId() const { return m_play.SkillId(); }

CreateBulletBaseParam SkillElementHandle::BulletBase() const { return {&Caster(), &m_play.Config()}; }

}  // namespace BattleCore
