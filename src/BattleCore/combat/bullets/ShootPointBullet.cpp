/*
 * Places an area in the world and hands the actual effect to one of two functions, damage or
 * shield, chosen in Create. The bullet owns the position, the facing and the lifetime; SetCenter
 * and SetForward pass each change on to both the function and the transform, so the two agree.
 * Each Update checks the lifetime, moves the area with its anchor, and then lets the function
 * fire.
 */
#include "BattleCore/combat/bullets/ShootPointBullet.h"

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/EntityDummyPoint.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "QorFixLib/TSMath.h"
#include "QorFixLib/TSQuaternion.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

bool ShootPointBullet::Create(const CreateBulletBaseParam& base, const CreateShootPointBulletParam& param) {
  m_elemData = param.elemData;
  BaseCreate(base, m_elemData->m_impactData);
  m_bindActor = nullptr;
  m_createTime = Context().time;

  // m_func must be chosen before the placing below, which already calls it.
  if (m_elemData->m_disableImpact) {
    m_shieldFunc.Init(*base.caster, m_elemData->m_shootTestParam);
    m_func = &m_shieldFunc;
  } else {
    m_damageFunc.Init(m_shooter, m_elemData->m_shootTestParam, m_elemData->m_shootFireCount,
                      {param.damageRatio, param.fiveEleDamageRatio}, param.shareLimit);
    m_func = &m_damageFunc;
  }

  // A fixed position binds no actor, so FollowAnchor leaves the point where it is.
  if (param.fixedPos) {
    SetCenter(*param.fixedPos);
    SetForward(TSVector::forward);
  } else {
    BindPosition(param.target);
  }
  CreateVisual();
  return true;
}

// A shield goes on blocking during this time.
FP ShootPointBullet::DelayDestroyTime() const {
  // A delay of EN2 or less counts as none.
  const FP delay = m_elemData->m_effectInfo.m_delayDestroyTime;
  return delay > FP::EN2 ? delay : FP::Zero;
}

void ShootPointBullet::SelfDestroy() { Context().Pool<ShootPointBullet>().Free(this); }

void ShootPointBullet::OnDestroy() { m_func->Destroy(); }

void ShootPointBullet::SetCenter(const TSVector& center) {
  m_func->SetPosition(center);
  transform.SetPosition(center);
}

void ShootPointBullet::SetForward(const TSVector& forward) {
  m_func->SetForward(forward);
  transform.SetForward(forward);
}

// Without an anchor the point stays where a new one is: at the world's origin.
void ShootPointBullet::BindPosition(ActorEntity* target) {
  ActorEntity* anchor = FaceAndChooseAnchor(target);
  if (!alive(anchor)) return;
  m_bindActor = anchor;
  SetCenter(AnchorPoint());

  const SkillShootPointRotateParam& rotate = m_elemData->m_position.m_rotateParma;
  // The orbit starts from the configured angle and distance; FollowAnchor uses it only for a move
  // type that is neither static nor a plain follow.
  m_orbit = {.degrees = rotate.m_initRotate,
             .distance = rotate.m_distance,
             .distanceSpeed = rotate.m_exParam.m_initSpeed,
             .isDistanceChanging = rotate.m_exParam.m_distType != SkillShootPointDistType::FixedDist};
}

// Sets the facing on the way, so it comes before the anchor is checked: a missing target still
// leaves the area facing forward. Other position types are logged and give no anchor.
ActorEntity* ShootPointBullet::FaceAndChooseAnchor(ActorEntity* target) {
  const SkillElemPositionType type = m_elemData->m_position.m_type;
  if (type == SkillElemPositionType::FromTarget) {
    SetForward(TSVector::forward);
    return target;
  }
  if (type == SkillElemPositionType::FromCaster) {
    SetForward(m_shooter.caster->Forward());
    return m_shooter.caster;
  }
  BLogger::Error("invalid pos type: {0}", type);
  return nullptr;
}

TSVector ShootPointBullet::AnchorPoint() const {
  const SkillShootPointPosition& position = m_elemData->m_position;
  return m_bindActor->DmPoint->GetDummyPosition(position.m_shootPoint, position.m_posOffset);
}

// The anchor is followed only if the area has time left, and fires only if it still has its
// anchor. When one of these fails, an area that has not struck yet gets its chance before the end;
// when TryFire itself returns false, that step is skipped.
bool ShootPointBullet::Update(FP nowTime, FP deltaTime) {
  if (!m_waitFree && !IsLifeOver(nowTime) && FollowAnchor(deltaTime)) return m_func->TryFire(nowTime);
  m_func->CheckFirstFireOnFree(nowTime);
  return false;
}

// Only LifeSepearte ends by time: created at 10 with a lifetime of 3, the area is over at 13
// exactly. With other types the function or the anchor decides.
bool ShootPointBullet::IsLifeOver(FP nowTime) const {
  const SkillShootPointLife& life = m_elemData->m_shootPointLife;
  return life.m_lifeType == SkillShootPointLifeType::LifeSepearte && m_createTime + life.m_lifeTime <= nowTime;
}

// False when a moving point has lost its anchor.
bool ShootPointBullet::FollowAnchor(FP deltaTime) {
  const SkillShootPointPosition& position = m_elemData->m_position;
  if (!m_bindActor || position.m_moveType == SkillShootPointPosMoveType::WorldStatic) return true;
  if (!alive(m_bindActor)) return false;

  if (position.m_moveType == SkillShootPointPosMoveType::FollowActor) {
    SetCenter(AnchorPoint());
    SetForward(m_bindActor->Forward());
    return true;
  }

  if (m_orbit.isDistanceChanging) ChangeOrbitDistance(deltaTime);
  // A positive speed lowers the angle: from 90 degrees at speed 60, half a second leads to 60.
  m_orbit.degrees -= position.m_rotateParma.m_moveRotateSpeed * deltaTime;
  const TSQuaternion rotation = TSQuaternion::Euler(0, m_orbit.degrees, 0);
  // The offset is turned by the orbit's angle alone, so the anchor's own turning does not swing
  // the area round.
  SetCenter(AnchorPoint() + rotation * TSVector(0, 0, m_orbit.distance));
  SetForward(rotation * TSVector::forward);
  return true;
}

// Moves by the current speed first and accelerates afterwards. The clamp works in both directions:
// start 1 and target 4 allow 1 to 4, and so do start 4 and target 1.
void ShootPointBullet::ChangeOrbitDistance(FP deltaTime) {
  const SkillShootPointRotateParam& rotate = m_elemData->m_position.m_rotateParma;
  const FP start = rotate.m_distance;
  const FP target = rotate.m_exParam.m_targetDis;
  m_orbit.distance = TSMath::Clamp(m_orbit.distance + m_orbit.distanceSpeed * deltaTime, TSMath::Min(start, target),
                                   TSMath::Max(start, target));
  m_orbit.distanceSpeed += rotate.m_exParam.m_acceleration * deltaTime;
  // The clamp yields the target itself once it is reached or passed, so the exact comparison is
  // enough to stop the change.
  m_orbit.isDistanceChanging = m_orbit.distance != target;
}

}  // namespace BattleCore
