/*
 * Keeps a beam between a source and an end point and lays a damage area along it. Each Update
 * first lets the caster move the source or the end, then lengthens the beam until it meets a wall,
 * and finally stretches the area and lets it fire. The wall flag divides the beam's life: before
 * it the beam grows, after it the end moves only by following the caster's facing.
 */
#include "BattleCore/combat/bullets/RayBullet.h"

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/battle/BattleContext.h"

namespace BattleCore {

namespace {

// How far a sweeping beam looks for a wall.
constexpr FP kSweepDistance = 100;

}  // namespace

bool RayBullet::Create(const CreateBulletBaseParam& base, const CreatFlyBulletParam& param) {
  const SkillElemBullet& element = *param.elemData;
  BaseCreate(base, element.m_impactData);
  m_bulletData = &element.m_bulletData;
  m_flight.Init(Context(), m_shooter, element);

  m_origin = param.initPos;
  m_forward = param.initForward.normalized();
  m_velocity = m_forward * m_bulletData->m_initMoveSpeed;
  m_hasReachedWall = false;
  transform.SetPosition(m_origin);
  transform.SetSourcePosition(m_origin);
  transform.SetScale(m_bulletData->m_bulletEffect.m_scale);

  m_shotArea.Init(m_shooter, element.m_bulletTestParam, DamageRatios());
  // StretchShotArea sets only the length of m_rect, so a dynamic ray's width has to be copied
  // there once.
  if (m_shotArea && m_shotArea->Shape().m_type == SkillShootTestType::SHOOTTEST_DYNAMIC_RAY) {
    m_shotArea->Shape().m_rect.m_width = m_shotArea->Shape().m_dynamicRay.m_width;
  }
  CreateVisual();
  return true;
}

void RayBullet::SelfDestroy() { Context().Pool<RayBullet>().Free(this); }

bool RayBullet::Update(FP nowTime, FP deltaTime) {
  if (m_waitFree) return false;
  const BulletFlight::Phase phase = m_flight.Advance(nowTime);
  // Still waiting to start: the beam stays alive but neither grows nor strikes.
  if (phase == BulletFlight::Phase::Waiting) return true;
  if (phase == BulletFlight::Phase::TooLong) return false;

  TSVector end = transform.Position();
  FollowCaster(end);
  if (!m_hasReachedWall) Grow(end, deltaTime);
  transform.SetPosition(end);

  // Must follow SetPosition, because it measures the beam from the transform.
  StretchShotArea();
  m_shotArea.TryFire(nowTime);
  return true;
}

// MoveTypeFollowActor carries the source along and leaves the end alone. MoveTypeFollowActorRotate
// swings the end round the origin once a wall was reached; if no wall lies within kSweepDistance,
// the end stays where it was.
void RayBullet::FollowCaster(TSVector& end) {
  const ActorEntity* caster = GetCaster();
  if (!caster) return;

  const RayBulletSourcePosMoveType moveType = m_bulletData->m_rayBulletSourcePosMoveType;
  if (moveType == RayBulletSourcePosMoveType::MoveTypeFollowActor) {
    transform.SetSourcePosition(caster->Position());
    m_forward = caster->Forward();
  } else if (moveType == RayBulletSourcePosMoveType::MoveTypeFollowActorRotate && m_hasReachedWall) {
    const TSVector facing = caster->Forward();
    if (const auto wall = m_flight.RaycastScene(m_origin, facing, kSweepDistance)) {
      end = m_origin + facing * BulletFlight::DistanceShortOf(*wall);
    }
  }
}

// Tests the whole length from the origin each time, not just the new part, so a wall that comes
// between later also cuts the beam.
void RayBullet::Grow(TSVector& end, FP deltaTime) {
  end += m_velocity * deltaTime;
  if (const auto wall = m_flight.RaycastScene(m_origin, m_velocity, (end - m_origin).magnitude())) {
    end = m_origin + m_velocity.normalized() * BulletFlight::DistanceShortOf(*wall);
    m_hasReachedWall = true;
  }
}

// From a source at z 0 to an end at z 10, the area is centred on z 5 with length 10.
void RayBullet::StretchShotArea() {
  if (!m_shotArea) return;
  const TSVector beam = transform.Position() - transform.SourcePosition();
  m_shotArea->SetPosition((transform.Position() + transform.SourcePosition()) / 2);
  m_shotArea->SetForward(beam);
  m_shotArea->Shape().m_rect.m_length = beam.magnitude();
}

}  // namespace BattleCore
