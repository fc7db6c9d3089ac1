// The AI tasks that hold a tree up.
#pragma once

#include "BattleCore/combat/ai/AIBaseTask.h"

namespace BattleCore {

// Parameters: 0 shortest and 1 longest time, 2 faces the target meanwhile unless it is zero.
class AIWaitTask final : public AIBaseTask {
 public:
  using AIBaseTask::AIBaseTask;

 private:
  void OnEnter() override;
  void OnUpdate() override;

  const bool m_lockTarget = Param(2) != 0;
  FP m_endTime;
};

// Finishes at once while the battle is open, and never when it is decided.
class AICheckBattleIsEnd final : public AIBaseTask {
 public:
  using AIBaseTask::AIBaseTask;

 private:
  void OnEnter() override;
};

}  // namespace BattleCore
