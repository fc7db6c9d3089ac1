/*
 * Builds an actor's AI tree when the component wakes, steps its root while that is running, and
 * swaps the tree on demand.
 */
#include "BattleCore/combat/ai/AICmpt.h"

#include "BattleCore/combat/ai/AITaskFactory.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/config/MonsterCfgMgr.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

void AICmpt::Awake() { ChangeAI(OwnActor()->GetAITaskID()); }

void AICmpt::FixedUpdate() {
  // Pausing stops updates only; ChangeAI still enters a new tree during a pause.
  if (!m_pause && m_task && m_task->IsRunning()) m_task->Update();
}

void AICmpt::ChangeAI(uint32_t aiId) {
  if (aiId == 0) return BLogger::Error("Invalid AI: {0}", aiId);
  const AITaskConfig* config = MonsterCfgMgr::Instance().GetAITaskConfig(aiId);
  BLogger::EditorAssert(config != nullptr, "AI:{0} 配置不存在", aiId);
  if (!config) return;

  // The change may come from a skill that the old tree is playing right now.
  if (m_task) Context().Retire(std::move(m_task));
  // Null for a row of unknown type, which leaves the actor without AI.
  m_task = CreateAIProcesser(*config, *OwnActor());
  if (m_task) m_task->Enter();
}

}  // namespace BattleCore
