// The component of an actor that acts by itself: it steps the actor's tree of AI tasks once a tick.
#pragma once

#include "BattleCore/combat/ai/AIBaseTask.h"
#include "BattleCore/kernel/actor/ActorEntityCmpt.h"

namespace BattleCore {

// A root that has finished is never entered again.
class AICmpt final : public ActorEntityCmpt {
 public:
  static constexpr const char* kName = "AICmpt";

  // The running task waits where it is, and goes on from there.
  void PauseAI() { m_pause = true; }
  void Resume() { m_pause = false; }

  // Enters the new tree at once. An id of 0 or without a row is reported, and the old tree stays.
  void ChangeAI(uint32_t aiId);

 private:
  void Awake() override;
  void FixedUpdate() override;

  std::unique_ptr<AIBaseTask> m_task;
  bool m_pause = false;
};

}  // namespace BattleCore
