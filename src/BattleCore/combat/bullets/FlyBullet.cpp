/*
 * Moves a bullet tick by tick through three phases: Outbound, then Returning if it flies back, or
 * Stopped while it lies still before removal. An outbound Update takes the direction from
 * m_velocity, steers it, tests the step for hits and only then moves the transform. Acceleration,
 * gravity and bounces are written back to m_velocity, which carries the motion into the next tick.
 * Random drift runs beside this on a timer that picks a new target direction, towards which Steer
 * then turns. When Update returns false, the bullet leaves play.
 */
#include "BattleCore/combat/bullets/FlyBullet.h"

#include "BattleCore/combat/skills/SkillRepeatMgr.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/BattleLayer.h"
#include "BattleCore/kernel/config/ItemConfigMgr.h"
#include "BattleCore/kernel/config/ParamConfigMgr.h"
#include "BattleCore/kernel/move/MoveUtil.h"
#include "QorFixLib/TSMath.h"
#include "QorFixLib/TSQuaternion.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

namespace {

// A drift is complete once the cosine of the angle that is left reaches this.
constexpr FP kDriftCompleteCosine = 95 * FP::EN2;

// In PvP a player's weapon may limit how long its bullets fly; 0 when it does not.
FP PvpLifeTimeOf(const ActorEntity& caster) {
  if (!ActorEntityHelper::IsPlayerActor(&caster)) return 0;
  const ItemConfigMgr& items = ItemConfigMgr::Instance();
  const EquipConfig* equip = items.GetEquipCfg(caster.CreateData.m_playerParam->weaponID);
  const WeaponConfig* weapon =
      equip ? items.GetWeaponConfig(static_cast<ResDef::WeaponType>(equip->WeaponType)) : nullptr;
  // A missing equipment or weapon entry also gives 0, which HasPvpLifeEnded takes as no limit.
  return weapon ? weapon->PvpBulletDisappearTime : FP::Zero;
}

// Solves distance = speed * t + acceleration * t² / 2 for t. With distance 15, speed 10 and
// acceleration 10 the root is 20, so t = 30 / 30 = 1. Without acceleration the speed must not be
// 0.
FP FlightTime(FP distance, FP speed, FP acceleration) {
  if (acceleration <= FP::EN2) return distance / speed;
  return (distance * 2) / (speed + TSMath::Sqrt(((2 * acceleration) * distance) + speed * speed));
}

// Stops at zero instead of changing the sign: -2 less 0.5 gives -1.5, and 0.3 less 0.5 gives 0.
FP TowardsZero(FP value, FP amount) {
  return value > 0 ? TSMath::Max(0, value - amount) : TSMath::Min(0, value + amount);
}

}  // namespace

bool FlyBullet::Create(const CreateBulletBaseParam& base, const CreatFlyBulletParam& param) {
  // Must be set first, because BulletData() reads through it in the steps below.
  m_elemData = param.elemData;
  BaseCreate(base, m_elemData->m_impactData);
  m_flight.Init(Context(), m_shooter, *m_elemData);
  m_pvpLifeTime = Context().IsPvpBattle ? PvpLifeTimeOf(*base.caster) : FP::Zero;

  InitMotion(param);
  InitHits(param);
  // A bullet without a delay never gets Phase::Starting, so its drift is scheduled here; Update
  // does it for the delayed ones.
  if (m_flight.IsFlying()) ScheduleDrift();
  CreateVisual();
  return true;
}

void FlyBullet::InitMotion(const CreatFlyBulletParam& param) {
  const SkillBulletData& data = BulletData();
  m_phase = Phase::Outbound;
  m_hasTurned = false;
  m_shootRange = data.m_shootRange * param.rangeRatio;
  m_flyDistance = 0;
  m_lockTarget = data.m_lockTarget ? param.target : nullptr;

  TSVector start = param.initPos;
  if (start.y < FP::EN1) start.y = MoveUtil::BulletDefultHeight;
  const TSVector direction = param.initForward.normalized();
  SetPosition(start);
  SetForward(direction);
  transform.SetScale(data.m_bulletEffect.m_scale);

  m_velocity = direction * data.m_initMoveSpeed;
  // Also drops a target direction left over from the object's last use.
  m_drift = {direction};
  m_gravity.reset();
  if (data.m_hasGravity && param.destPos) AimArc(start, *param.destPos);
}

// An arc that may hit actors comes back to its start height at the destination; any other lands there.
void FlyBullet::AimArc(const TSVector& start, const TSVector& destination) {
  const SkillBulletData& data = BulletData();
  const FP distance = MoveUtil::GetXZForward(destination, start).magnitude();
  // Leaving early keeps m_gravity empty, and the bullet then flies without an arc.
  if (distance <= FP::EN2 || data.m_gravity <= FP::EN2) return;
  const FP time = FlightTime(distance, data.m_initMoveSpeed, data.m_acceSpeed);
  if (time <= FP::EN1) return;

  FP gravity = data.m_gravity;
  if (m_elemData->m_layerMask.m_maskActor) {
    const FP maxHeight = ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::BulletMaxFlyHeight);
    // The limit is held against the fall over the whole flight. Gravity 10 over 2 seconds falls
    // 20; with a limit of 5 gravity becomes 10 / 4 = 2.5.
    if (((gravity * time) * time) / 2 > maxHeight) gravity = (maxHeight * 2) / (time * time);
    // Half the fall speed of the whole flight, so that rise and fall cancel out: gravity 10 over 2
    // seconds adds 10, and 10 * 2 - 10 * 4 / 2 = 0.
    m_velocity.y += (time * gravity) * FP::Half;
  } else {
    // Brings the bullet down to height 0: from height 1 with gravity 10 over 1 second it adds 4,
    // and 1 + 4 - 5 = 0.
    m_velocity.y += ((((gravity * FP::Half) * time) * time) - start.y) / time;
  }
  m_gravity = gravity;
}

void FlyBullet::SetPosition(const TSVector& position) {
  transform.SetPosition(position);
  // Moves must go through this method, or the carried area stays behind.
  if (m_shotArea) m_shotArea->SetPosition(position);
}

void FlyBullet::SetForward(const TSVector& forward) {
  transform.SetForward(forward);
  if (m_shotArea) m_shotArea->SetForward(forward);
}

void FlyBullet::MarkWaitDestroy() {
  m_phase = Phase::Stopped;
  // Update frees the bullet only once the time is greater than this, so an Update still due in the
  // current tick keeps it.
  m_waitFreeTime = Context().time;
}

void FlyBullet::SelfDestroy() { Context().Pool<FlyBullet>().Free(this); }

void FlyBullet::OnDestroy() {
  // The timer's callback holds this object, so it must not fire after the object has gone back to
  // the pool.
  m_driftTimer.Stop();
  m_shotArea.Drop();
}

bool FlyBullet::Update(FP nowTime, FP deltaTime) {
  if (m_phase == Phase::Stopped) {
    if (nowTime > m_waitFreeTime) return false;
    m_shotArea.TryFire(nowTime);
    return true;
  }

  switch (m_flight.Advance(nowTime)) {
    case BulletFlight::Phase::Waiting: return true;
    case BulletFlight::Phase::TooLong: return false;
    case BulletFlight::Phase::Starting: ScheduleDrift(); break;
    case BulletFlight::Phase::Flying: break;
  }
  // Only the way out is limited; a bullet that is already returning may come home.
  if (m_phase == Phase::Outbound && HasPvpLifeEnded(nowTime)) return EndFlight();

  const FP speed = m_velocity.magnitude();
  const TSVector direction = m_velocity * (FP::One / speed);  // normalized(), without a second square root
  // A zero direction removes the bullet outright, without the return or the stop time that
  // EndFlight could give it.
  if (direction == TSVector::zero) return false;

  if (m_phase == Phase::Returning) {
    if (!FlyBack(deltaTime)) return false;
  } else if (!FlyOutbound(direction, speed, deltaTime)) {
    return EndFlight();
  }
  // After the move, so that the area fires from the new position.
  m_shotArea.TryFire(nowTime);
  return true;
}

bool FlyBullet::HasPvpLifeEnded(FP nowTime) const {
  // Counted from the end of the start delay. A limit below 0.1 counts as none.
  return m_pvpLifeTime >= FP::EN1 && m_flight.StartTime() + m_pvpLifeTime < nowTime;
}

// False when a hit or the range ends the flight.
bool FlyBullet::FlyOutbound(TSVector direction, FP speed, FP deltaTime) {
  TSVector velocity = m_velocity;
  Steer(direction, velocity, speed, deltaTime);

  // The step uses the velocity from before this tick's acceleration, which takes effect in the
  // next tick.
  Step step{transform.Position() + velocity * deltaTime, direction};
  if (!CheckBulletHit(step)) return false;
  if (step.hasBounced) {
    // A bounce makes its new direction the base of later drifts and drops the turn in progress,
    // which would pull the bullet back.
    m_drift = {step.direction};
    velocity = VelocityAfterBounce(step.direction, speed);
    m_hasTurned = true;
  }
  FinishStep(step);

  TSVector acceleration = step.direction * BulletData().m_acceSpeed;
  if (m_gravity) {
    // Gravity replaces the vertical part of the acceleration; the horizontal part still follows
    // the flight direction.
    acceleration.y = -*m_gravity;
    m_hasTurned = true;
  }
  m_velocity = velocity + acceleration * deltaTime;

  // Adds up the path flown, not the distance from the start, so a bullet that bounces uses up its
  // range as well. A range of up to 0.0001 means no limit.
  m_flyDistance += speed * deltaTime;
  if (m_shootRange <= FP::EN4 || m_flyDistance < m_shootRange) return true;
  if (!BulletData().m_flyBack) ReportOutOfRange(step.direction);
  return false;
}

void FlyBullet::Steer(TSVector& direction, TSVector& velocity, FP speed, FP deltaTime) {
  const bool isDrifting = m_drift.targetDirection.has_value();
  const bool isHoming = !ActorEntityHelper::IsDied(m_lockTarget);
  if (!isDrifting && !isHoming) return;

  // Drift comes first, so homing corrects the direction that drift has already changed.
  if (isDrifting) direction = TurnTowardsDrift(direction, deltaTime);
  if (isHoming) {
    const TSVector toTarget = MoveUtil::GetXZForward(m_lockTarget->Position(), transform.Position());
    // At 90 degrees a second, a tick of 0.05 allows a turn of 4.5 degrees. The turn is made in the
    // XZ plane, and the direction keeps its own height part.
    const FP maxDegrees = BulletData().m_lockTargetDegreeSpeed * deltaTime;
    const TSVector turned = TSVector::RotateTowards(MoveUtil::AtHeight(direction, 0), toTarget, maxDegrees);
    direction = MoveUtil::SetXZ(direction, turned);
  }
  velocity = direction * speed;
  m_hasTurned = true;
}

TSVector FlyBullet::VelocityAfterBounce(const TSVector& direction, FP speed) const {
  TSVector velocity = direction * speed;
  const FP friction = BulletData().m_gravityHitFriction;
  // Friction is a fixed amount taken off the vertical speed, not a share of it; the horizontal
  // speed stays.
  if (friction > FP::EN4) velocity.y = TowardsZero(velocity.y, friction);
  return velocity;
}

// False when the bullet is home, or has no home any more. Nothing stops it on its way.
bool FlyBullet::FlyBack(FP deltaTime) {
  const ActorEntity* caster = m_shooter.caster;
  if (ActorEntityHelper::IsDied(caster)) return false;

  const FP stepLength = BulletData().m_initMoveSpeed * deltaTime;
  const TSVector toCaster = MoveUtil::GetXZForward(caster->Position(), transform.Position());
  const FP distance = toCaster.magnitude();
  // Home is one step before the capsule, so the bullet cannot overshoot: radius 0.5 and step 0.3
  // end it from 0.8 on. This also keeps a distance of 0 away from the division below.
  if (distance <= caster->ConfigData.RuntimeCapusRadius + stepLength) return false;

  const TSVector direction = toCaster / distance;
  Step step{transform.Position() + direction * stepLength, direction};
  CheckBulletHit(step);
  FinishStep(step);
  return true;
}

void FlyBullet::FinishStep(const Step& step) {
  // The next hit test starts here, so that successive tests leave no gap.
  m_lastCheckPos = step.position;
  SetPosition(step.position);
  if (m_hasTurned && BulletData().m_syncRotForward) {
    m_hasTurned = false;
    SetForward(step.direction);
  }
}

void FlyBullet::ReportOutOfRange(const TSVector& direction) {
  if (BulletData().m_outRangeAction != SkillBulletOutRangeAction::ActionHitScene) return;
  // The end of the range is reported like a wall that faces the bullet, at the position the last
  // step reached.
  m_shooter.RepeatMgr().TriggerHitSceneEvent(SkillId(), {.shootId = m_shooter.ShootId(),
                                                         .wallLayer = BattleLayer::WalkerLayer(),
                                                         .hitPos = transform.Position(),
                                                         .hitNormal = -direction,
                                                         .hitInDir = direction});
}

// Whether the bullet stays in play, to return or to lie where it is for a while.
bool FlyBullet::EndFlight() {
  if (BulletData().m_flyBack) {
    if (m_phase != Phase::Stopped) m_phase = Phase::Returning;  // its own hit may just have cleared it
    // Lets the next step turn the forward towards the caster.
    m_hasTurned = true;
    return true;
  }
  m_phase = Phase::Stopped;
  m_waitFreeTime = Context().time + BulletData().m_stopDurTime;
  // With a stop time of up to 0.001 the bullet is removed in this tick.
  return BulletData().m_stopDurTime > FP::EN3;
}

void FlyBullet::ScheduleDrift() {
  const SkillFlyBulletMoveMode& mode = BulletData().m_flyBulletMoveMode;
  if (mode.m_flyBulletMoveType != FlyBulletMoveType::MoveRandomChangeDir) return;
  const FP wait = Context().random.Next(mode.m_selectMinTime, mode.m_selectMaxTime);
  // ChooseDrift calls this method again, so the two keep each other going until the timer is
  // stopped or the bullet has almost no speed.
  m_driftTimer.StartOnce(Context(), "StartRandomChangeDir", TSMath::Max(0, wait), [this] { ChooseDrift(); });
}

void FlyBullet::ChooseDrift() {
  const SkillFlyBulletMoveMode& mode = BulletData().m_flyBulletMoveMode;
  const FP degrees = Context().random.Next(mode.m_minDegree, mode.m_maxDegree);
  if (m_velocity.magnitude() <= FP::EN5) {
    BLogger::Error("fly bullet speed is zero");
    m_drift.targetDirection.reset();
    return;
  }
  // Turned from the base direction, not the current one, so drifts do not add up: limits of -30
  // and 30 keep each target within 30 degrees of the base.
  m_drift.targetDirection = TSQuaternion::Euler(0, degrees, 0) * m_drift.baseDirection;
  ScheduleDrift();
}

TSVector FlyBullet::TurnTowardsDrift(const TSVector& direction, FP deltaTime) {
  // Callers must check that a target is set, as Steer does.
  const TSVector target = *m_drift.targetDirection;
  // Radians where degrees are expected: the turn is 57 times slower than authored, here as on the server.
  const FP turnSpeed = BulletData().m_flyBulletMoveMode.m_degreeChangeSpeed * TSMath::Deg2Rad;
  const TSVector turned = TSVector::RotateTowards(direction, target, deltaTime * turnSpeed);
  // A cosine of 0.95 is about 18 degrees: once no more than that is left, the direction jumps to
  // the target and the drift ends.
  if (TSVector::Dot(turned, target) < kDriftCompleteCosine) return turned;
  m_drift.targetDirection.reset();
  return target;
}

}  // namespace BattleCore
