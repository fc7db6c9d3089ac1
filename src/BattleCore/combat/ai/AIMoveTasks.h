// The AI tasks that order a walk and last as long as it does.
#pragma once

#include "BattleCore/combat/ai/AIBaseTask.h"
#include "BattleCore/combat/ai/AIHelper.h"

namespace BattleCore {

class AIWalkTask : public AIBaseTask {
 public:
  using AIBaseTask::AIBaseTask;

 protected:
  void OnUpdate() override;
  void WalkTo(const TSVector& point, FP stopDistance = 0);
  // Up to the first wall; gives the direction in which it would bounce off.
  TSVector WalkStraight(const TSVector& dir, FP maxDistance = 30);
};

// Walks to a random point. Parameters: 0 least and 1 greatest distance, 2 free distance, 3 tries.
class AIMoveTask final : public AIWalkTask {
 public:
  using AIWalkTask::AIWalkTask;

 private:
  void OnEnter() override;
};

// Follows the target, whose place it looks up every second. Parameters: 0 stop distance, 1 time limit, if positive.
class AIMoveFollowTask final : public AIWalkTask {
 public:
  using AIWalkTask::AIWalkTask;

 private:
  void OnEnter() override;
  void OnUpdate() override;
  void DoFollowTarget();

  const FP m_stopDistance = Param(0);
  const FP m_timeLimit = Param(1);
  FP m_startTime;
  FP m_nextSyncTime;
};

// Walks in a random direction. Parameters: 0 least and 1 greatest yaw.
class AIMoveByDirTask final : public AIWalkTask {
 public:
  using AIWalkTask::AIWalkTask;

 private:
  void OnEnter() override;
};

// From wall to wall like a ball, one stretch at each entry. Parameter: 0 the first yaw.
class AIMoveReboundDirTask final : public AIWalkTask {
 public:
  using AIWalkTask::AIWalkTask;

 private:
  void OnEnter() override { m_moveDir = WalkStraight(m_moveDir); }

  TSVector m_moveDir = AIHelper::DirectionOfYaw(Param(0));
};

// Parameters: 0 yaw, 1 distance.
class AIMoveFixDirDistanceTask final : public AIWalkTask {
 public:
  using AIWalkTask::AIWalkTask;

 private:
  void OnEnter() override { WalkStraight(AIHelper::DirectionOfYaw(Param(0)), Param(1)); }
};

}  // namespace BattleCore
