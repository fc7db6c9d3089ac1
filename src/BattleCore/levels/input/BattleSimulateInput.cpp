/*
 * Replays a record by draining it: each tick takes at most one recorded frame from every player
 * and queues its commands, the move ahead of the others.
 */
#include "BattleCore/levels/input/BattleSimulateInput.h"

#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/levels/input/FProtoUtil.h"
#include "BattleCore/levels/input/InputCmdDataSet.h"

namespace BattleCore {

void BattleSimulateInput::CollectInput(uint32_t frameId) {
  if (!m_input) return;
  for (InputCmdDataPlayerSet& player : m_input->PlayerSets()) {
    // A frame whose tick was passed over is not lost; it comes out on a later call, one per call.
    const std::optional<InputCmdFrameData> frame = player.PopFrameData(frameId);
    if (!frame) continue;
    const ActorEntity* actor = Context().actorMgr->GetActorById(player.ActorId());
    if (frame->m_moveCmd) AddCmdData(FProtoUtil::BuildMoveCmd(*frame->m_moveCmd), actor);
    for (const BattleFrameCmd& cmd : frame->m_listOtherCmd) AddCmdData(cmd, actor);
  }
}

}  // namespace BattleCore
