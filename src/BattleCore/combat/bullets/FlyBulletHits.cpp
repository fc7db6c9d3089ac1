// How a fly bullet meets actors and walls.
#include <utility>

#include "BattleCore/combat/bullets/FlyBullet.h"
#include "BattleCore/combat/skills/SkillRepeatMgr.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/move/ActorPhysics.h"
#include "BattleCore/kernel/move/MoveUtil.h"
#include "QorProtoBase/Find.h"

namespace BattleCore {

// Puts every field that the hit tests use into its starting state, so nothing carries over from an
// earlier flight. m_elemData and m_shooter must already be set, because the ratios and the shot
// area are built from them.
void FlyBullet::InitHits(const CreatFlyBulletParam& param) {
  const SkillImpactData& impact = m_elemData->m_impactData;
  // The element's ratios are multiplied by the caller's: 0.5 in the data and 2 in the parameter
  // give 1.
  m_ratios = {impact.m_damageRatio * param.damageRatio, impact.m_fiveEleDamageRatio * param.fiveEleDamageRatio};
  m_damageInfo.sourceType = DamageSourceType::SourceBullet;

  // A bullet that comes from a cast is tested from the caster's own position, so the first segment
  // also covers the gap between the caster and the point where the bullet appears.
  m_lastCheckPos = param.fromCastBullet ? m_shooter.caster->Position() : param.initPos;
  if (m_lastCheckPos.y <= FP::EN1) m_lastCheckPos.y = MoveUtil::BulletDefultHeight;
  m_isFirstActorCast = true;
  m_actorsInCast.clear();
  m_bounceTargets.Clear();
  m_nextReflectHitActor = nullptr;
  m_reflectActorCount = 0;
  m_hitSceneCount = 0;

  const SkillBulletTestParam& test = m_elemData->m_bulletTestParam;
  m_shotArea.Init(m_shooter, test, m_ratios);

  // The actor that the bullet starts from counts as hit and as bounced from.
  m_firstIgnoredActor = param.firstIgnorActor;
  // The guard starts with the ignored actor as its last hit, so a second contact soon after the
  // ignored first one is refused as well.
  m_hitGuard = {m_firstIgnoredActor, Context().time};
  // Without such an actor the count stays 0, and the bullet keeps one more bounce: with
  // m_reflectEnemyCount at 3 it has three bounces, otherwise two.
  if (!alive(m_firstIgnoredActor)) return;
  m_bounceTargets.Visit(m_firstIgnoredActor);
  ++m_reflectActorCount;
  if (m_shotArea) m_shotArea->RecordHit(m_firstIgnoredActor);
}

// Actors come before the scene, so one step may hit both an actor and a wall.
bool FlyBullet::CheckBulletHit(Step& step) {
  // Read before the actor test, so the wall test below goes by the phase in which the step began.
  const bool isReturning = m_phase == Phase::Returning;
  std::optional<Segment> segment = SegmentTo(step.position);
  if (!segment) return true;

  if (m_elemData->m_bulletTestParam.m_type != SkillBulletTestType::None && m_elemData->m_layerMask.m_maskActor) {
    if (!CheckActorHit(*segment, step)) return false;
    // A bounce has moved the step's end to the actor that was hit, so the wall test must cover
    // only the path up to there.
    if (step.hasBounced) segment = SegmentTo(step.position);
    if (!segment) {
      step.hasBounced = false;  // a bounce that leads back to the segment's start leaves the velocity as it is
      return true;
    }
  }
  // A returning bullet passes through walls.
  if (isReturning) return true;

  const std::optional<PhyHitInfo> hit = m_flight.RaycastScene(m_lastCheckPos, segment->direction, segment->length);
  return !hit || ProcessHitScene(*segment, *hit, step);
}

// Gives no segment when the bullet has not moved, which also keeps the division below from
// dividing by zero.
std::optional<FlyBullet::Segment> FlyBullet::SegmentTo(const TSVector& end) const {
  const TSVector offset = end - m_lastCheckPos;
  const FP length = offset.magnitude();
  if (length <= 0) return std::nullopt;
  return Segment{offset / length, length};
}

bool FlyBullet::CheckActorHit(const Segment& segment, Step& step) {
  // The actor left by BounceToNextActor is hit without a cast. The field is emptied before the
  // call, because a further bounce inside it may store the next actor there.
  if (alive(m_nextReflectHitActor)) return ProcessHitActor(std::exchange(m_nextReflectHitActor, nullptr), step);

  ActorEntity* actor = CastForEnteringActor(segment);
  // Only the first segment is long enough to be worth asking whether a wall comes before the actor.
  const bool isFirstCast = std::exchange(m_isFirstActorCast, false);
  if (ActorEntityHelper::IsDied(actor) || (isFirstCast && IsBehindWall(*actor, segment))) return true;
  return ProcessHitActor(actor, step);
}

// An actor is reported once for as long as it stays inside the cast, and only one a test: the first listed.
ActorEntity* FlyBullet::CastForEnteringActor(const Segment& segment) {
  const SkillBulletTestParam& test = m_elemData->m_bulletTestParam;
  ActorPhysics& physics = Context().actorMgr->Physics();
  if (test.m_type == SkillBulletTestType::SphereRay) {
    physics.SphereCastActor(m_lastCheckPos, test.m_radius, segment.direction, segment.length, m_castResult,
                            TargetSide());
  } else {
    physics.RaycastActor(m_lastCheckPos, segment.direction, segment.length, m_castResult, TargetSide());
  }

  // Actors that have left the cast are forgotten first, so they can be reported again when they
  // come back. If A and B enter together, A is reported now and B in the next test, provided it is
  // still in the cast.
  std::erase_if(m_actorsInCast, [this](const ActorEntity* actor) { return !Contains(m_castResult, actor); });
  for (ActorEntity* actor : m_castResult) {
    if (!Contains(m_actorsInCast, actor)) return m_actorsInCast.emplace_back(actor);
  }
  return nullptr;
}

// Compares squares, which spares a root: a wall at distance 3 hides an actor 4 away on the ground
// plane, since 9 < 16.
bool FlyBullet::IsBehindWall(const ActorEntity& actor, const Segment& segment) const {
  const std::optional<PhyHitInfo> wall = m_flight.RaycastScene(m_lastCheckPos, segment.direction, segment.length);
  return wall &&
         wall->distance * wall->distance < MoveUtil::GetXZForward(actor.Position(), m_lastCheckPos).sqrMagnitude();
}

// True lets the bullet fly on, false stops it. The order matters: the ignored actor is let through
// before the guard can record it, and a refused hit neither deals damage nor lowers the ratios.
bool FlyBullet::ProcessHitActor(ActorEntity* actor, Step& step) {
  // The exemption is used up by the first contact; from then on this actor is treated like the
  // others.
  if (same(actor, m_firstIgnoredActor)) {
    m_firstIgnoredActor = nullptr;
    return true;
  }
  if (!m_hitGuard.TryHit(actor, Context().time, m_elemData->m_impactData.m_impcatMinInteravl)) return true;

  const bool isReturning = m_phase == Phase::Returning;
  if (m_shotArea) m_shotArea->RecordHit(actor);
  HitTarget(actor, step.direction);

  // On the way back the bullet still hits, but it is neither stopped nor bounced. On the way out
  // HitNormal stops it, HitReflect needs a next actor to go on, and other types pierce.
  if (!isReturning) {
    const SkillBulletHitActorType hitType = BulletData().m_hitActorType;
    if (hitType == SkillBulletHitActorType::HitNormal) return false;
    if (hitType == SkillBulletHitActorType::HitReflect && !BounceToNextActor(actor, step)) return false;
  }
  // Scaled only after the hit, so the weakening applies to later targets: with 0.8 they get 1, 0.8
  // and 0.64 of the starting ratio.
  m_ratios.Scale(BulletData().m_hitActorDamageRatio);
  return true;
}

void FlyBullet::HitTarget(ActorEntity* actor, const TSVector& direction) {
  if (actor->IsDied()) return;

  // A shooter that deals no damage still goes through the event and ApplyDamage, with a blank
  // record, so m_damageInfo stays untouched.
  DamageInfo noDamage;
  DamageInfo& damage = m_shooter.DealsDamage() ? m_damageInfo : noDamage;
  if (m_shooter.DealsDamage()) m_shooter.CalculateDamage(actor, m_ratios, damage);
  damage.m_damageRatio = m_ratios.damage;
  damage.m_fiveDamageRatio = m_ratios.fiveEle;

  m_shootData.Set(actor, m_shooter.ShootId(), direction, &damage);
  // Listeners hear of the hit while the damage is calculated but not yet applied.
  m_shooter.TriggerShootEvent(m_shootData);
  damage.impactDir = direction;
  m_shooter.ApplyDamage(actor, damage);
}

// Turns the step towards another actor on the side of the one just hit. False means that the
// bounces are used up or nobody was found, and the caller then stops the bullet.
bool FlyBullet::BounceToNextActor(ActorEntity* actor, Step& step) {
  const SkillBulletData& data = BulletData();
  if (m_reflectActorCount >= data.m_reflectEnemyCount) return false;
  ++m_reflectActorCount;

  const auto sameSide = ActorEntitySideFilter::Only(actor->Side);
  ActorEntity* next =
      m_bounceTargets.FindNext(Context(), sameSide, actor->Position(), data.m_reflectEnemyDistance, actor);
  if (!next) return false;

  step.position = MoveUtil::SetXZ(step.position, actor->Position());
  step.hasBounced = true;

  const SkillBulletTestParam& test = m_elemData->m_bulletTestParam;
  const FP bulletRadius = test.m_type == SkillBulletTestType::SphereRay ? test.m_radius : FP::Zero;
  // With a capsule of 0.5 and a bullet radius of 0.3 the reach is 0.8. An actor 0.6 away is
  // already touched, so the direction stays and the next CheckActorHit strikes it directly; one
  // further away is flown to.
  const FP reach = next->ConfigData.RuntimeCapusRadius + bulletRadius;
  const TSVector toNext = MoveUtil::GetXZForward(next->Position(), step.position);
  if (toNext.sqrMagnitude() > reach * reach) {
    step.direction = toNext.normalized();
  } else {
    m_nextReflectHitActor = next;
  }

  if (data.m_lockTarget) m_lockTarget = next;
  m_bounceTargets.Visit(actor);
  return true;
}

// Counts the wall first and compares afterwards: with m_sceneReflectCount at 2 the bullet reflects
// twice and stops at the third wall, with 0 at the first. The scene event is sent only for the
// wall that stops it.
bool FlyBullet::ProcessHitScene(const Segment& segment, const PhyHitInfo& hit, Step& step) {
  if (++m_hitSceneCount > BulletData().m_sceneReflectCount) {
    m_shooter.RepeatMgr().TriggerHitSceneEvent(SkillId(), {.shootId = m_shooter.ShootId(),
                                                           .wallLayer = hit.go->layer,
                                                           .hitPos = hit.point,
                                                           .hitNormal = hit.normal,
                                                           .hitInDir = step.direction});
    return false;
  }

  step.direction = TSVector::Reflect(segment.direction, hit.normal).normalized();
  // Without gravity the bullet stays level, even off a sloping surface.
  if (!m_gravity) step.direction.y = 0;
  // The new start lies short of the wall, so that the next segment does not begin inside it.
  step.position = m_lastCheckPos + segment.direction * BulletFlight::DistanceShortOf(hit);
  step.hasBounced = true;
  m_ratios.Scale(BulletData().m_hitSceneDamageRatio);
  return true;
}

}  // namespace BattleCore
