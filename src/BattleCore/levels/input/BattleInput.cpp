/*
 * Keeps one command queue per player and takes them all through each tick. RunCmd closes the
 * queues, so commands that come later gather in m_lateCmds until EndFrame has emptied and reopened
 * the queues. CollectFrameInputSet has to come before EndFrame, while the queues still hold what
 * has run.
 */
#include "BattleCore/levels/input/BattleInput.h"

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/levels/input/InputCmdDataSet.h"

namespace BattleCore {

void BattleInput::CreatePlayerCmdMgr(uint32_t actorId) { m_listCmdMgr.emplace_back(actorId, *m_context); }

BattleCmdMgr* BattleInput::FindCmdMgr(uint32_t actorId) {
  for (BattleCmdMgr& queue : m_listCmdMgr) {
    if (queue.ActorId() == actorId) return &queue;
  }
  return nullptr;
}

void BattleInput::AddCmdData(const BattleFrameCmd& cmdData, const ActorEntity* entity) {
  if (!alive(entity)) return;
  // A window may answer a visual event at once. In the running tick its command would be recorded without having run.
  if (m_queuesClosed) return m_lateCmds.push_back({cmdData, entity});
  if (BattleCmdMgr* queue = FindCmdMgr(entity->ActorID)) queue->AddCmdData(cmdData);
}

size_t BattleInput::WaitingCmdCount(const ActorEntity& entity) {
  const BattleCmdMgr* queue = FindCmdMgr(entity.ActorID);
  return m_lateCmds.size() + (queue ? queue->Commands().m_listOtherCmd.size() : 0);
}

void BattleInput::RunCmd() {
  m_queuesClosed = true;
  // Goes by index because a queue added while commands run would invalidate the deque's iterators.
  for (size_t i = 0; i < m_listCmdMgr.size(); ++i) m_listCmdMgr[i].RunFrameCmd();
}

void BattleInput::CollectFrameInputSet(InputCmdDataSet& set, uint32_t frameId) const {
  for (const BattleCmdMgr& queue : m_listCmdMgr) set.RecordFrame(frameId, queue.ActorId(), queue.Commands());
  set.TotalRunFrameCount = frameId;
}

void BattleInput::EndFrame(uint32_t frameId) {
  for (BattleCmdMgr& queue : m_listCmdMgr) queue.EndFrame();
  // The queues have to be open before the late commands are filed, or AddCmdData would push them
  // back into the list being walked.
  m_queuesClosed = false;
  for (const LateCmd& late : m_lateCmds) AddCmdData(late.cmdData, late.entity);
  m_lateCmds.clear();
  OnEndFrame(frameId);
}

}  // namespace BattleCore
