// Builds AI trees from the rows of AITaskConfig.
#pragma once

#include "BattleCore/combat/ai/AIBaseTask.h"

namespace BattleCore {

// The Type of a row.
enum class AITaskType : uint32_t {
  MoveToPosType = 1,
  AttackType = 2,
  WaitType = 3,
  MoveFollowType = 4,
  AttackSelectPos = 5,
  AttackLockDir = 6,
  PetAttackTask = 7,
  PetFollowTask = 8,
  MoveByDir = 9,
  MoveReoundDir = 10,
  PlayerAttackTask = 11,
  SelectTargetTask = 12,
  ShadowPlayerTask = 13,
  MoveFixDirDistance = 14,
  CheckBattleIsEnd = 15,
  SequeneceType = 101,
  RandomSelectType = 102,
};

// The task of a row with all its descendants; null for an unknown type. A child that contains its own ancestor is
// reported and left out.
std::unique_ptr<AIBaseTask> CreateAIProcesser(const AITaskConfig& config, ActorEntity& owner);

}  // namespace BattleCore
