/*
 * Unpacks the commands of one tick into a buffer and queues them with their actors when the tick
 * collects its input. SetFrameInputData has to run before that collection, because the end of the
 * frame empties the buffer.
 */
#include "BattleCore/levels/input/BattleStepInput.h"

#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

bool BattleStepInput::SetFrameInputData(PbReadBuf* readBuff) {
  m_inputData.PlayerData.clear();
  if (!readBuff) return true;
  const PbResult code = m_inputData.unpack(*readBuff);
  if (code == PbError::PB_NO_ERROR) return true;

  // Drops whatever the failed unpack left behind, so that no part of a broken packet runs.
  m_inputData.PlayerData.clear();
  BLogger::Error("unpack frame step input data failed: {0}, stack: {1}", PbError::getErrorString(code),
                 "BattleStepFrameInputData");
  return false;
}

void BattleStepInput::CollectInput(uint32_t /*frameId*/) {
  for (const BattleStepFrameOnePlayer& player : m_inputData.PlayerData) {
    const ActorEntity* actor = Context().actorMgr->GetActorById(player.ActorID);
    if (!actor) BLogger::Error("CollectInput find actor faield: {0}", player.ActorID);
    for (const BattleFrameCmd& cmd : player.CmdData) AddCmdData(cmd, actor);
  }
}

}  // namespace BattleCore
