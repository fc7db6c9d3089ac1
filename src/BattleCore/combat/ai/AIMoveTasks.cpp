/*
 * Orders walks through the actor's control events and watches its state to learn when they are
 * over. The tasks differ in how they pick the destination; following also renews its order while
 * the walk lasts.
 */
#include "BattleCore/combat/ai/AIMoveTasks.h"

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/battle/BattleContext.h"

namespace BattleCore {

void AIWalkTask::OnUpdate() {
  // A walk that never began also ends the task here, so a failed point search does not hold up the
  // tree.
  if (m_owner.CurrState() != ActorStateID::Move) Finish();
}

void AIWalkTask::WalkTo(const TSVector& point, FP stopDistance) {
  ActorEntityEventHelper::SendCtrlMoveToPos(&m_owner, point, stopDistance);
}

TSVector AIWalkTask::WalkStraight(const TSVector& dir, FP maxDistance) {
  const AIHelper::StraightWalk walk = AIHelper::GetMovePosByDir(Context(), m_owner.Position(), dir, maxDistance);
  WalkTo(walk.end);
  return walk.rebound;
}

void AIMoveTask::OnEnter() {
  const auto distance = AIRandomChoice::FromParams(Param(0), Param(1), Param(2), Param(3));
  const std::optional<TSVector> point =
      AIHelper::GetRandomValidPos(Context(), m_owner.Position(), distance, AIHelper::Spot::Anywhere);
  if (point) WalkTo(*point);
}

void AIMoveFollowTask::OnEnter() {
  DoFollowTarget();
  m_startTime = Context().time;
}

void AIMoveFollowTask::OnUpdate() {
  const FP now = Context().time;
  // With a limit of 3, a follow begun at time 10 finishes at the first update from 13 on.
  if (m_owner.CurrState() != ActorStateID::Move || (m_timeLimit > 0 && now - m_startTime >= m_timeLimit))
    return Finish();
  if (m_nextSyncTime > 0 && now >= m_nextSyncTime) DoFollowTarget();
}

void AIMoveFollowTask::DoFollowTarget() {
  // Returning here leaves m_nextSyncTime as it was, so a lookup that is due is repeated on the
  // next update while the owner walks on to the last point.
  if (!alive(m_owner.Target())) return;
  WalkTo(m_owner.Target()->Position(), m_stopDistance);
  m_nextSyncTime = Context().time + 1;
}

void AIMoveByDirTask::OnEnter() {
  // A greatest yaw below the least counts as equal to it, which keeps the range in order for the
  // draw.
  const FP yaw = Context().random.Next(Param(0), TSMath::Max(Param(0), Param(1)));
  WalkStraight(AIHelper::DirectionOfYaw(yaw));
}

}  // namespace BattleCore
