#include "BattleCore/levels/relay/BattleRelayInput.h"

#include "BattleCore/combat/actors/PlayerEntity.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/levels/input/FProtoUtil.h"
#include "BattleCore/levels/relay/BattleClient.h"
#include "BattleCore/levels/relay/RelayFrameDataSet.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

void BattleRelayInput::LateUpdate() {
  m_client.SendFrameCmdData(m_currTouch ? FProtoUtil::BuildMoveCmd({m_currDirDegree100})
                                        : FProtoUtil::BuildFrameCmdData(FrameCmdType::FRAME_CMD_STOP_MOVE));
}

bool BattleRelayInput::AddInputCmd(const BattleFrameCmd& cmdData, ActorEntity* /*entity*/) {
  return m_client.SendFrameCmdData(cmdData);
}

void BattleRelayInput::CollectInput(uint32_t frameId) {
  for (const CSRelayOnePlayerFrameCmd& player : m_source.GetFrameData(frameId).PlayerFrameData) {
    const ActorEntity* actor = FindPlayerEntity(player.PlayerID);
    BLogger::EditorAssert(actor != nullptr);
    if (!actor) {
      BLogger::Warning("FindPlayerEntity failed: {0}", player.PlayerID);
      continue;
    }
    for (const BattleFrameCmd& cmd : player.FrameCmdData) AddCmdData(cmd, actor);
  }
}

// This runs even after a command has thrown, so that the frames and the ticks stay in step.
void BattleRelayInput::OnEndFrame(uint32_t frameId) { m_source.EndFrame(frameId); }

ActorEntity* BattleRelayInput::FindPlayerEntity(uint8_t playerId) const {
  const uint64_t roleId = m_source.GetRoleId(playerId);
  if (roleId != 0) return Context().actorMgr->FindPlayerEntityByRoleId(roleId);
  BLogger::Warning("FindPlayerEntity GetRoleId failed, PlayerID: {0}", playerId);
  return nullptr;
}

}  // namespace BattleCore
