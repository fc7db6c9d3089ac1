/*
 * Turns the caster a little on each tick, in one of two ways chosen at the start. Aiming follows
 * the target's current position; the curve mode works from the time and forward saved at its
 * start. Both share one timer, which runs until OnStop.
 */
#include "BattleCore/combat/skills/handles/SkillRotateHandle.h"

#include "BattleCore/combat/skills/SkillPlayData.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/entity/BattleAnimationCurve.h"
#include "QorFixLib/TSMath.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

namespace {

constexpr FP kFullTurnDegrees = 360;

}  // namespace

void SkillRotateHandle::OnStart() {
  if (m_elemData.m_mode == SkillElemRotateMode::ModeCurve) {
    StartCurveRotate();
  } else if (alive(m_play.targetActor)) {
    m_timer.StartEveryTick(Context(), "StepAimRotate", [this] { StepAimRotate(); });
  }
}

void SkillRotateHandle::StepAimRotate() {
  // The target may vanish while the timer runs; the caster then keeps its facing.
  if (!alive(m_play.targetActor)) return;
  ActorEntity& caster = Caster();
  const TSVector toTarget = m_play.targetActor->Position() - caster.Position();
  // Standing almost on the target leaves no usable direction to face.
  if (toTarget.sqrMagnitude() <= FP::EN2) return;

  // Radians where degrees are expected: the turn is 57 times slower than authored, here as on the server.
  const FP turnSpeed = m_elemData.m_rotateAimSpeed * TSMath::Deg2Rad;
  // A negative speed faces the target at once.
  caster.SetForward(
      turnSpeed < 0 ? toTarget : TSVector::RotateTowards(caster.Forward(), toTarget, turnSpeed * Context().deltaTime));
}

void SkillRotateHandle::StartCurveRotate() {
  const SkillRotateCurveData& curve = m_elemData.m_curveData;
  if (curve.m_curve.empty()) {
    BLogger::Error("invalid rotate curve path");
    return;
  }
  // StepCurveRotate divides by this duration.
  if (curve.m_curveDurTime <= FP::EN2) {
    BLogger::Error("invlaid curve dur time: {0}", curve.m_curveDurTime);
    return;
  }
  m_startTime = Context().time;
  m_startForward = Caster().Forward();
  m_timer.StartEveryTick(Context(), "StepCurveRotate", [this] { StepCurveRotate(); });
}

void SkillRotateHandle::StepCurveRotate() {
  const FP progress = (Context().time - m_startTime) / m_elemData.m_curveData.m_curveDurTime;
  const FP degrees = BattleAnimationCurve().Evaluate(progress) * kFullTurnDegrees;
  // The turn is applied to the saved forward, not the current one, so ticks do not add up: a curve
  // value of 0.25 is 90 degrees from the start.
  Caster().SetForward(TSQuaternion::Euler(0, degrees, 0) * m_startForward);
}

}  // namespace BattleCore
