/*
 * Moves the caster tick by tick, either dashing along the forward it had at the start or jumping
 * to the cast's destination in a fixed time. OnStart picks the kind and fills its state, and one
 * timer drives the updates. Every move that began ends in StopTranslate, which grounds the caster
 * and reports the finish. The running timer is the sign that a move is under way, so a start that
 * was refused reports nothing.
 */
#include "BattleCore/combat/skills/handles/SkillTranslateHandle.h"

#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/combat/skills/SkillPlayData.h"
#include "BattleCore/combat/skills/SkillRepeatMgr.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/move/ActorMoveCmpt.h"
#include "BattleCore/kernel/move/MoveUtil.h"
#include "BattleCore/levels/BattleLevelLogic.h"
#include "QorFixLib/TSMath.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

namespace {

TSVector OnGround(const TSVector& position) { return MoveUtil::AtHeight(position, MoveUtil::GroundHeight); }

}  // namespace

std::string_view SkillTranslateHandle::CheckElementConfig(const SkillElemTranslate& element) {
  const SkillTranslateParam& param = element.m_transParam;
  const bool isDash = param.m_destType == SkillMoveDestType::SKILL_MOVE_DEST_FORWARD;
  // A dash with neither speed nor acceleration would never get anywhere. One of them is enough, as
  // acceleration builds up speed from zero.
  if (isDash && param.m_initSpeed <= 0 && param.m_accelSpeed <= 0) {
    return "should set trans speed or accel speed when move forward";
  }
  return {};
}

void SkillTranslateHandle::OnStart() {
  if (!Caster().MoveCmpt) return;
  if (IsJump()) {
    StartJump();
  } else {
    StartDash();
  }
}

void SkillTranslateHandle::StartDash() {
  m_dash = {Caster().Forward(), m_elemData.m_transParam.m_initSpeed};
  m_timer.StartEveryTick(Context(), "TranslateForward", [this] { UpdateDash(); });
}

void SkillTranslateHandle::UpdateDash() {
  const SkillTranslateParam& param = m_elemData.m_transParam;
  const FP deltaTime = Context().deltaTime;
  // The step is a distance, and a false result ends the dash. Speed grows only after the step:
  // from 10 with acceleration 20 and ticks of 0.1, the first steps are 1 and 1.2.
  if (Caster().MoveCmpt->StartTranslateDir(m_dash.direction, m_dash.speed * deltaTime, param.m_colliderStopWithActor)) {
    m_dash.speed += param.m_accelSpeed * deltaTime;
    return;
  }
  StopTranslate();
  // Reached only when the dash ends by itself; a stop from outside goes straight to StopTranslate.
  if (param.m_triggerSkillFinish) m_play.requestStop = true;
}

// The time between the element's two triggers.
std::optional<FP> SkillTranslateHandle::JumpDuration() const {
  if (m_startTrigger.m_eventType != SkillTriggleEvent::TimeEvent ||
      m_stopTrigger.m_eventType != SkillTriggleEvent::TimeEvent) {
    BLogger::Error("invalid translate eventType: {0}", m_stopTrigger.m_eventType);
    return std::nullopt;
  }
  // Triggers at 0.2 and 0.7 give a jump of 0.5. The result must be clearly positive, since
  // UpdateJump divides by it.
  const FP duration = m_stopTrigger.m_eventTime - m_startTrigger.m_eventTime;
  if (duration > FP::EN3) return duration;
  BLogger::Error("translate time is zero, not afffect");
  return std::nullopt;
}

void SkillTranslateHandle::StartJump() {
  if (!m_play.destPos) {
    BLogger::Info("skill[{0}] has no dest position, cancel jump", SkillId());
    return;
  }
  const std::optional<FP> duration = JumpDuration();
  if (!duration) return;

  const ActorEntity& caster = Caster();
  // One would expect !CanIgnoreWater(), but the server's battles have it this way.
  const bool respectsObstacles = !caster.CanIgnoreBox() || caster.CanIgnoreWater();
  m_jump = {.from = OnGround(caster.Position()),
            .to = OnGround(*m_play.destPos),
            .startTime = Context().time,
            .duration = *duration,
            .mustStayOverWalkableGround = respectsObstacles && !CheckPosCanWalk(*m_play.destPos)};
  m_timer.StartEveryTick(Context(), "TranslateJump", [this] { UpdateJump(); });
  // Paired with the reset in StopTranslate, which happens only while the timer runs.
  caster.BuffMgr->SetTranslateState(true);
}

void SkillTranslateHandle::UpdateJump() {
  const FP time = Context().time - m_jump.startTime;
  const FP progress = time / m_jump.duration;
  if (progress >= 1) {
    // Lands exactly on the destination, however far the last tick overshot the duration.
    Caster().SetPosition(m_jump.to);
    StopTranslate();
    return;
  }

  TSVector position = TSVector::Lerp(m_jump.from, m_jump.to, progress);
  // The new position is not applied yet, so the caster comes down where the previous tick left it.
  if (m_jump.mustStayOverWalkableGround && !CheckPosCanWalk(position)) {
    StopTranslate();
    return;
  }
  const FP gravity = m_elemData.m_transParam.m_gravity;
  // This launch speed brings the arc back to the ground just as the time is up. With duration 1
  // and gravity 10 it is 5: the height is 1.25 at half time and 0 at the end.
  const FP upSpeed = (m_jump.duration * gravity) / 2;
  position.y += TSMath::Max(0, upSpeed * time - ((gravity * time) * time) / 2);
  Caster().SetPosition(position);
}

bool SkillTranslateHandle::CheckPosCanWalk(const TSVector& position) const {
  // Without level logic every position counts as walkable.
  return !Context().logic || Context().logic->CheckPosIsValid(position.x, position.z);
}

// Once a move, whether it ended by itself or was cut short.
void SkillTranslateHandle::StopTranslate() {
  if (!m_timer.IsRunning()) return;
  // Stopped before the event goes out, so a call that comes back here during it returns at once.
  m_timer.Stop();

  ActorEntity& caster = Caster();
  caster.MoveCmpt->MoveToGround();
  if (IsJump()) caster.BuffMgr->SetTranslateState(false);
  caster.Caster->RepeatTriggerMgr().TriggerTranslateFinEvent(SkillId(), m_elemData.m_transParam.m_translateId);
}

}  // namespace BattleCore
