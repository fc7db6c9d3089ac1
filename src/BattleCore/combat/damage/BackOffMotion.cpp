/*
 * Moves an actor along a fixed direction, one step per frame timer tick. Start turns an order down
 * or stores its direction, end time and speed plan, then creates the timer whose callback does the
 * moving. A timer handle that is not null marks a motion in progress and blocks further orders.
 */
#include "BattleCore/combat/damage/BackOffMotion.h"

#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/FTimerMgr.h"
#include "BattleCore/kernel/move/ActorMoveCmpt.h"
#include "QorFixLib/TSMath.h"

namespace BattleCore {

void BackOffMotion::Init(ActorEntity* actor) {
  m_actor = actor;
  m_moveCmpt = actor->MoveCmpt;
}

void BackOffMotion::Start(const BackOffOrder& order) {
  BattleContext& context = m_actor->Context();
  if (!alive(m_actor) || !m_backoffTimer.IsNull() || m_lastBackoffTime + order.minInterval > context.time) return;
  if (!order.forceMove && !m_actor->BuffMgr->CanBeBackOff()) return;

  m_lastBackoffTime = context.time;
  m_backDir = order.backDir.normalized();
  m_backOffEndTime = context.time + order.durTime;
  PlanSpeed(order);
  m_backoffTimer = context.timerMgr->CreateLoopFrameTimer("BackOff", [this] { DisplayBackOff(); });
}

void BackOffMotion::Stop() { m_actor->Context().timerMgr->DestroyTimer(m_backoffTimer); }

void BackOffMotion::PlanSpeed(const BackOffOrder& order) {
  if (order.accelTime <= 0) {
    // A duration of EN4 or less gives speed zero, which ends the motion at its first tick.
    m_backOffSpeed = order.durTime > FP::EN4 ? order.dist / order.durTime : FP::Zero;
    // Clears what an earlier order left; zero makes DisplayBackOff keep the speed even.
    m_accelerate = 0;
    return;
  }

  // Both phases last whole ticks.
  const BattleContext& context = m_actor->Context();
  const FP speedUpTicks = FP::Round(TSMath::Min(order.accelTime, order.durTime) / context.deltaTime);
  const FP speedUpTime = speedUpTicks * context.deltaTime;
  const FP slowDownTime = (FP::Round(order.durTime / context.deltaTime) - speedUpTicks) * context.deltaTime;
  m_accelEndTime = context.time + speedUpTime;
  // The speed climbs to a peak and falls back to zero, so the distance is the area of a triangle.
  // Distance 6 with 1 up and 2 down gives 12 / (1 + 2) = 4, a peak of 4 and a slowdown of -2.
  m_accelerate = (2 * order.dist) / (speedUpTime * speedUpTime + speedUpTime * slowDownTime);
  m_deAccelerate = slowDownTime == 0 ? FP::Zero : -(m_accelerate * speedUpTime / slowDownTime);
  m_backOffSpeed = 0;
}

void BackOffMotion::DisplayBackOff() {
  const BattleContext& context = m_actor->Context();
  if (m_accelerate > 0) {
    m_backOffSpeed += (context.time < m_accelEndTime ? m_accelerate : m_deAccelerate) * context.deltaTime;
  }
  // A speed that has dropped to zero or a refused step ends the motion before its time.
  const bool moved =
      m_backOffSpeed > 0 && m_moveCmpt && m_moveCmpt->OnBackOff(m_backDir, m_backOffSpeed * context.deltaTime);
  if (!moved || context.time >= m_backOffEndTime) Stop();
}

}  // namespace BattleCore
