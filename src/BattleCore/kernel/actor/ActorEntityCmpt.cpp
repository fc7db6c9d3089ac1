/*
 * Binds a component to its actor and battle before Awake runs, and lets OnDestroy run at most
 * once, while the actor is still alive.
 */
#include "BattleCore/kernel/actor/ActorEntityCmpt.h"

#include "BattleCore/kernel/actor/ActorEntity.h"

namespace BattleCore {

void ActorEntityCmpt::Destroy() {
  if (m_calledOnDestroy) return;
  m_calledOnDestroy = true;
  if (alive(m_actor)) OnDestroy();
}

ActorEntityEventDispatcher& ActorEntityCmpt::OwnerEvents() const { return m_actor->Event; }

void ActorEntityCmpt::BeforeAddToActor(ActorEntity& actor) {
  m_actor = &actor;
  m_context = &actor.Context();
  Awake();
}

}  // namespace BattleCore
