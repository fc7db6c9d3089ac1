/*
 * Strikes the actors inside a shape at a set rhythm. Init takes the shooter, the shape and the
 * limits; Fire counts the strikes and sets the time of the next, and Strike collects the targets,
 * filters them, calculates the damage, reports and applies it. The hit limits keep their records
 * between strikes, while the target and damage lists are rebuilt for each one.
 */
#include "BattleCore/combat/bullets/ShootPointDamageFunc.h"

#include "BattleCore/combat/skills/SkillShootUtil.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/move/MoveUtil.h"

namespace BattleCore {

void ShootPointDamageFunc::Init(const BulletShooter& shooter, const SkillShootTestParam& shape,
                                const SkillShootPointFireCount& rhythm, DamageRatios ratios,
                                std::shared_ptr<SkillShootPointNumLimit> shareLimit) {
  m_shooter = shooter;
  m_shape = shape;
  m_rhythm = rhythm;
  m_ratios = ratios;
  m_limit.Reset(rhythm.m_minTargetImpactDurTime);
  m_shareLimit = std::move(shareLimit);
  m_center = TSVector::zero;
  m_forward = TSVector::forward;
  // The first strike is due only after the start delay, counted from now.
  m_nextFireTime = shooter.caster->Context().time + rhythm.m_delayStart;
  m_currFireCount = 0;
}

// Enters a hit made by other means into the area's own limit, so that it counts against the area's
// next strike. The shared limit is not touched.
void ShootPointDamageFunc::RecordHit(ActorEntity* actor) { m_limit.CheckHitRecord(actor->Context().time, actor); }

void ShootPointDamageFunc::CheckFirstFireOnFree(FP nowTime) {
  if (m_currFireCount == 0) Fire(nowTime);
}

// The interval runs from the actual strike, so a late one pushes the next back. With a fire count
// of 3 the third strike returns false; a count below 1 never runs out.
bool ShootPointDamageFunc::Fire(FP nowTime) {
  m_nextFireTime = nowTime + m_rhythm.m_fireInterval;
  ++m_currFireCount;
  Strike(nowTime);
  return m_rhythm.m_fireCount < 1 || m_currFireCount < m_rhythm.m_fireCount;
}

// All damage is calculated before the repeat elements hear of the strike, and applied only after that.
void ShootPointDamageFunc::Strike(FP nowTime) {
  const SkillShootUtil& shootUtil = *m_shooter.caster->Context().shootUtil;
  shootUtil.CheckShootPointTarget(m_center, m_forward, m_shape, m_shooter.targetSide, m_listHit);

  m_shootData.Reset(m_shooter.ShootId());
  m_listDamage.clear();
  // Decided once for the whole strike, before the event can change the caster's state.
  const bool dealsDamage = CanDealDamage();
  for (ActorEntity* actor : m_listHit) {
    if (AdmitTarget(actor, nowTime)) AddTarget(actor, dealsDamage);
  }
  if (m_shootData.m_listTarget.empty()) return;

  m_shooter.TriggerShootEvent(m_shootData);
  for (ShootPointTargetData& hit : m_listDamage) m_shooter.ApplyDamage(hit.target, hit.damageInfo);
}

// A dead caster's area does damage only if the impact data allows it. The alive check comes first
// because IsDied is called on the caster.
bool ShootPointDamageFunc::CanDealDamage() const {
  if (!m_shooter.DealsDamage() || !alive(m_shooter.caster)) return false;
  return !m_shooter.caster->IsDied() || m_shooter.impact->m_damageWhenCasterDeath;
}

// The own limit records the hit even when the shared one then refuses it.
bool ShootPointDamageFunc::AdmitTarget(ActorEntity* actor, FP nowTime) {
  // Dead actors and those without a collider are turned away before the limits, so they leave no
  // record there.
  if (ActorEntityHelper::IsDied(actor) || !actor->ColliderEnable) return false;
  return m_limit.CheckHitRecord(nowTime, actor) && (!m_shareLimit || m_shareLimit->CheckHitRecord(nowTime, actor));
}

void ShootPointDamageFunc::AddTarget(ActorEntity* actor, bool dealsDamage) {
  TSVector direction = MoveUtil::GetXZForward(actor->Position(), m_center);
  // An actor standing on the centre has no usable direction, so forward takes its place.
  if (direction.sqrMagnitude() <= FP::EN6) direction = TSVector::forward;

  DamageInfo damage;
  if (dealsDamage) {
    damage.sourceType = DamageSourceType::SourceShootPoint;
    m_shooter.CalculateDamage(actor, m_ratios, damage);
    damage.impactDir = direction;
    damage.damageToCenterDist = TSVector::Distance(actor->Position(), m_center);
    m_listDamage.push_back({actor, damage});
  }
  // The target is reported even without damage; the miss and death flags then keep the defaults of
  // a fresh record.
  m_shootData.m_listTarget.push_back({.m_target = actor,
                                      .m_inDir = direction,
                                      .m_isMiss = damage.isMiss,
                                      .m_isDead = damage.isDead,
                                      .m_damageRatio = m_ratios.damage,
                                      .m_fiveEleDamageRatio = m_ratios.fiveEle});
}

}  // namespace BattleCore
