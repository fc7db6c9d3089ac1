/*
 * Turns the pointers of a BulletShooter into the ids, the damage figures and the events of a hit.
 * The methods read through caster, skill and impact without a check, so these must be set before
 * the first call and stay valid until the last.
 */
#include "BattleCore/combat/bullets/BulletShooter.h"

#include "BattleCore/combat/damage/DamageInfo.h"
#include "BattleCore/combat/damage/SkillDamageHelper.h"
#include "BattleCore/combat/display/SkillImpactData.h"
#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/combat/skills/SkillRepeatMgr.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "GameProto/BattleCore/SkillBaseConfg.h"

namespace BattleCore {

uint32_t BulletShooter::SkillId() const { return skill->SkillID; }

int32_t BulletShooter::ShootId() const { return impact->m_shootId; }

bool BulletShooter::DealsDamage() const { return impact->m_ImpactType != SkillImpactType::IMPACT_NONE; }

SkillRepeatMgr& BulletShooter::RepeatMgr() const { return caster->Caster->RepeatTriggerMgr(); }

void BulletShooter::CalculateDamage(ActorEntity* target, DamageRatios ratios, DamageInfo& damage) const {
  const HitInfo hit{
      .skillID = SkillId(), .sourceActor = caster, .targetActor = target, .hitType = impact->m_damageType};
  // The impact picks which of the skill's damage definitions applies, so m_damageIndex must lie
  // within AttrDamageData.
  const SkillAttrDamageData& definition = skill->AttrDamageData[impact->m_damageIndex];
  caster->Context().damageHelper->CalWeaponDamage(hit, damage, ratios.damage, definition, ratios.fiveEle);
}

void BulletShooter::TriggerShootEvent(const SkillTriggleShootData& shootData) const {
  RepeatMgr().TriggerShootEvent(SkillId(), shootData);
}

void BulletShooter::ApplyDamage(ActorEntity* target, DamageInfo& damage) const {
  // Lives only until this method returns, so its address is good for the length of the call and no
  // longer.
  const SkillImpactSource source{.m_skillId = SkillId()};
  ActorEntityEventHelper::SendSkillImpacted(target, caster, damage, *impact, &source);
}

}  // namespace BattleCore
