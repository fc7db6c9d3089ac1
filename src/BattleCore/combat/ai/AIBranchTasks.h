// The inner nodes of an AI tree.
#pragma once

#include "BattleCore/combat/ai/AIBaseTask.h"

namespace BattleCore {

// Runs its children one after another, one step a tick. Parameter: 0 starts over at the end unless it is zero.
class AISequeneceTask final : public AIBaseTask {
 public:
  using AIBaseTask::AIBaseTask;

 private:
  void OnEnter() override { m_index = 0; }
  void OnUpdate() override;

  const bool m_isLoop = Param(0) != 0;
  size_t m_index = 0;
};

// Runs one child, drawn at each entry. Parameters: the children's weights.
class AIRandomSelectTask final : public AIBaseTask {
 public:
  using AIBaseTask::AIBaseTask;

 private:
  void OnEnter() override;
  void OnUpdate() override;

  AIBaseTask* m_chosen = nullptr;
};

}  // namespace BattleCore
