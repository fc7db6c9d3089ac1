// The AI tasks of pets and shadows.
#pragma once

#include "BattleCore/combat/ai/AIMoveTasks.h"

namespace BattleCore {

// Attacks until the target is gone or the pet's player is too far away. Parameter: 0 that distance.
class AIPetAttackTask final : public AIBaseTask {
 public:
  using AIBaseTask::AIBaseTask;

 private:
  void OnUpdate() override;

  const FP m_leashSquared = Param(0) * Param(0);
};

// Walks to a random point near the pet's player. Parameters: 0 least and 1 greatest distance from him.
class AIPetFollowTask final : public AIWalkTask {
 public:
  using AIWalkTask::AIWalkTask;

 private:
  void OnEnter() override;
  void OnUpdate() override;
};

// Has a shadow repeat what its player did; it never finishes. Parameter: 0 the delay in seconds, 0.1 if it is zero.
class AIShadowPlayerTask final : public AIBaseTask {
 public:
  using AIBaseTask::AIBaseTask;

 private:
  void OnUpdate() override;

  const FP m_gapTime = Param(0) == 0 ? FP::EN1 : Param(0);
};

}  // namespace BattleCore
