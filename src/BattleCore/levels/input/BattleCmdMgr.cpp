/*
 * Holds one player's commands through a tick: RunFrameCmd looks the actor up by id and runs them
 * but leaves them in place, and EndFrame clears them and stops the move.
 */
#include "BattleCore/levels/input/BattleCmdMgr.h"

#include <utility>

#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/levels/input/BattleCmdRun.h"

namespace BattleCore {

void BattleCmdMgr::AddCmdData(const BattleFrameCmd& cmdData) {
  if (BattleCmdRun::CanRun(cmdData)) m_commands.AddCmd(cmdData);
}

void BattleCmdMgr::RunFrameCmd() {
  ActorEntity* actor = m_context.actorMgr->GetActorById(m_actorId);
  if (m_commands.m_moveCmd) {
    m_movingActor = actor;
    BattleCmdRun::StartMove(actor, *m_commands.m_moveCmd);
  }
  for (const BattleFrameCmd& cmd : m_commands.m_listOtherCmd) BattleCmdRun::Run(m_context, actor, cmd);
}

void BattleCmdMgr::EndFrame() {
  m_commands.m_listOtherCmd.clear();
  m_commands.m_moveCmd.reset();
  // The exchange forgets the actor, so a later tick without a move has nobody to stop.
  BattleCmdRun::EndMove(std::exchange(m_movingActor, nullptr));
}

}  // namespace BattleCore
