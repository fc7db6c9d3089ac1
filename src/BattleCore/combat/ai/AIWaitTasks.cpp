/*
 * Holds an AI tree up for a random time or once the battle is finished.
 */
#include "BattleCore/combat/ai/AIWaitTasks.h"

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/battle/BattleContext.h"

namespace BattleCore {

void AIWaitTask::OnEnter() { m_endTime = Context().time + Context().random.Next(Param(0), Param(1)); }

void AIWaitTask::OnUpdate() {
  if (Context().time >= m_endTime) return Finish();
  if (m_lockTarget && alive(m_owner.Target())) m_owner.SetForward(m_owner.Target()->Position() - m_owner.Position());
}

void AICheckBattleIsEnd::OnEnter() {
  // Otherwise it stays running, and since it has no OnUpdate of its own, a sequence never gets
  // past it.
  if (!Context().IsBattleFinish) Finish();
}

}  // namespace BattleCore
