/*
 * Turns a hit and its damage record into a filled DamageInfo. CalWeaponDamage picks a formula by
 * AttrType: the attack-based ones go through DoCalcWeaponDamage with its rolls, defence and block,
 * while the others set the damage directly. All rolls draw from the battle's one random generator,
 * so adding, dropping or reordering a draw changes the results that follow. Buff ticks, buff
 * adding and the ZhaoShi lookup are static and draw nothing here.
 */
#include "BattleCore/combat/damage/SkillDamageHelper.h"

#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/combat/damage/DamageAttrType.h"
#include "BattleCore/combat/damage/FiveElementDamage.h"
#include "BattleCore/combat/display/SkillConfigMgr.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/config/ParamConfigMgr.h"
#include "GameProto/ResDef/MagicType.h"
#include "GameProto/ResDef/WeaponType.h"
#include "QorFixLib/TSMath.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Find.h"

namespace BattleCore {
namespace {

// The attributes that count for one kind of hit.
struct HitKindTerms {
  FP damageAdd;
  FP flatReduce;
  FP ratioReduce;
};

HitKindTerms TermsOf(SkillHitDamageType kind, const ActorAttrValues& attacker, const ActorAttrValues& target) {
  if (kind == SkillHitDamageType::Bullet) {
    return {attacker.BulletDamageAdd, target.BulletDamageReduce, target.BulletDamageReduceRatio};
  }
  if (kind == SkillHitDamageType::BodyCollider) {
    return {attacker.CollisionDamageAdd, target.CollisionDamageReduce, target.CollisionDamageReduceRatio};
  }
  return {};
}

FP WeaponKindBonus(const ActorEntity& source, const ActorAttrValues& attacker) {
  switch (static_cast<ResDef::WeaponType>(source.GetWeaponType())) {
    case ResDef::WeaponType::WeaponJian: return attacker.JianDamage;
    case ResDef::WeaponType::WeaponNu: return attacker.NuDamage;
    case ResDef::WeaponType::WeaponShan: return attacker.ShanDamage;
    case ResDef::WeaponType::WeaponFeiDao: return attacker.FeiDaoDamage;
    default: return 0;
  }
}

FP SkillBonus(const SkillBaseConfg* skill, const ActorAttrValues& attacker) {
  const bool costsMp = skill && skill->CostMP != 0;
  // The bonus needs a skill that costs MP: a SkillDamageAdd of 0.2 gives the factor 1.2, and
  // everything else gets 1.
  return costsMp && attacker.SkillDamageAdd > 0 ? FP::One + attacker.SkillDamageAdd : FP::One;
}

// The attacker's piercing can cancel a reduction but not turn it into a gain. For damage 100, a
// ratio of 0.3 pierced by 0.1, a flat 15 pierced by 5 and a level pressure of 5 against 2, the
// result is 80 - 10 + 3 = 73. It can fall below zero; the caller applies the minimum.
FP AfterDefence(FP damage, const HitKindTerms& terms, const SkillBaseConfg* skill, const ActorAttrValues& attacker,
                const ActorAttrValues& target) {
  const FP ratio = TSMath::Max(terms.ratioReduce - attacker.HurtThroughRatio, 0);
  const FP flat = TSMath::Max(terms.flatReduce - attacker.HurtThrough, 0);
  const FP pressure = skill && skill->DisablePressure == 1 ? FP::Zero : attacker.LevelPressure - target.LevelPressure;
  return FP::Floor(damage * (FP::One - ratio)) - flat + pressure;
}

void SetDamage(DamageInfo& info, const ActorEntity& target, FP damage) {
  info.damage = damage.AsInt();
  // The HP >= 1 test keeps a target that is already at zero from being reported as killed again.
  info.isDead = target.Data->HP() >= 1 && target.Data->HP() <= damage;
}

void SetDamageUnlessImmune(DamageInfo& info, const ActorEntity& target, FP damage) {
  // An immune target keeps the zero damage that Reset has set.
  if (target.BuffMgr->CanBeDamaged()) SetDamage(info, target, damage);
}

}  // namespace

void SkillDamageHelper::CalWeaponDamage(const HitInfo& hitInfo, DamageInfo& info, FP ratio,
                                        const SkillAttrDamageData& damageAttr, FP fiveEleDamageRatio) {
  // Comes before the early return, so that a reused record does not keep the previous hit's
  // result.
  info.Reset();
  if (!alive(hitInfo.sourceActor) || !alive(hitInfo.targetActor)) return;
  const ActorEntity& targetActor = *hitInfo.targetActor;
  const ActorAttrValues& attacker = hitInfo.sourceActor->Data->AttrData();
  const ActorAttrValues& target = targetActor.Data->AttrData();

  info.magicType = damageAttr.MagicType;
  // The magic ratio reaches only the formulas that use `ratio`; flat amounts and the two purely
  // elemental cases are not scaled by it.
  ratio *= GetMagicRatio(attacker, damageAttr.MagicType);
  const FP flat = FP::Floor(damageAttr.Param2);

  switch (static_cast<DamageAttrType>(damageAttr.AttrType)) {
    case DamageAttrType::DefendedAttack:
      DoCalcWeaponDamage(hitInfo, info, {Defence::Counts, ratio * damageAttr.Param1, flat, fiveEleDamageRatio});
      break;
    case DamageAttrType::PlainAttack:
    case DamageAttrType::PlainAttackOfCaster:
      // Param1 is not used here. Ignoring defence skips the reductions and the level pressure, but
      // dodge and block still count.
      DoCalcWeaponDamage(hitInfo, info, {Defence::Ignored, ratio, flat, fiveEleDamageRatio});
      break;
    case DamageAttrType::ShareOfMaxHp:
      // Uses the target's own maximum and makes no rolls, so it cannot miss or crit: 1000 HP at
      // ratio 0.05 plus a flat 20 gives 70.
      SetDamageUnlessImmune(info, targetActor, FP::Floor(target.MaxHP * ratio) + flat);
      break;
    case DamageAttrType::AttackWithElement:
      // Must run before DoCalcWeaponDamage, which adds its own elemental surplus to this amount
      // and then puts the sum into the damage. Param2 is used up here, hence the additive of 0
      // below.
      FiveElementDamage::SetFlat(info, damageAttr, target);
      DoCalcWeaponDamage(hitInfo, info, {Defence::Counts, ratio * damageAttr.Param1, 0, fiveEleDamageRatio});
      break;
    case DamageAttrType::ElementAgainstDefence:
      FiveElementDamage::SetFromElementAttack(info, damageAttr, attacker, target);
      SetDamageUnlessImmune(info, targetActor, info.fiveEleDamage * fiveEleDamageRatio);
      break;
    case DamageAttrType::ElementFromAttack:
      FiveElementDamage::SetFromAttack(info, damageAttr, attacker, target);
      SetDamageUnlessImmune(info, targetActor, info.fiveEleDamage * fiveEleDamageRatio);
      break;
    case DamageAttrType::HealByAttack:
    // Healing is not computed as a hit: these types are logged and leave the damage at zero, while
    // unknown types do so silently.
    case DamageAttrType::HealByMaxHp: BLogger::EditorFatal("not support attr type: {0}", damageAttr.AttrType); break;
    default: break;
  }

  // Applied last, to the result of whichever formula ran, head shots included: damage 10 with a
  // ratio of 0.25 becomes 12.
  if (info.damage >= 1 && target.HurtAddRatio > 0) info.damage = ((target.HurtAddRatio + 1) * info.damage).AsInt();
}

void SkillDamageHelper::DoCalcWeaponDamage(const HitInfo& hitInfo, DamageInfo& info, const WeaponFormula& formula) {
  // Immunity is tested before the first draw, so a hit on an immune target uses up no random
  // numbers.
  if (!hitInfo.targetActor->BuffMgr->CanBeDamaged()) return;
  const ActorAttrValues& attacker = AttackerAttr(hitInfo);
  const ActorAttrValues& target = hitInfo.targetActor->Data->AttrData();
  if (RollMissOrHeadShot(hitInfo, attacker, info)) return;

  FP damage = RollAttack(hitInfo, attacker, info);
  const SkillBaseConfg* skill =
      hitInfo.skillID ? SkillConfigMgr::Instance().GetSkillBaseConfig(hitInfo.skillID) : nullptr;
  const HitKindTerms terms = TermsOf(hitInfo.hitType, attacker, target);
  // Only the attack is scaled; the flat, weapon and hit-kind bonuses are added afterwards. Attack
  // 100 at ratio 1.5 and skill bonus 1.2, plus 10 flat and 10 from the bonuses, gives 200.
  damage = damage * formula.damageRatio * SkillBonus(skill, attacker) + formula.damageAdditive;
  damage += WeaponKindBonus(*hitInfo.sourceActor, attacker) + terms.damageAdd;

  // Taken before defence, so it is a share of the full hit: with a rate of 0.1, a hit of 200 still
  // deals 20 when defence would leave -30.
  const FP minimum = damage * ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::DamageMiniCheckRate);
  if (formula.defence == Defence::Counts) damage = AfterDefence(damage, terms, skill, attacker, target);
  damage = TSMath::Max(damage, minimum);

  // Block comes after the minimum and can push the damage below it. The bound of 0 matters when
  // BlockDamage is above 1.
  if (TestRate(target.BlockDamageRatio)) {
    info.isBlockDamage = true;
    damage = TSMath::Max(damage - damage * target.BlockDamage, 0);
  }

  // Defence and block are already done, so neither lessens the elemental surplus.
  const FP elemental = FiveElementDamage::Surplus(attacker, target) * formula.fiveEleDamageRatio;
  if (elemental > 0) {
    info.isHaveFiveEleDamage = true;
    info.fiveEleDamage += elemental.AsInt();
  }
  // The damage includes the elemental part; fiveEleDamage only tells how much of it that is and
  // must not be added again.
  SetDamage(info, *hitInfo.targetActor, damage + info.fiveEleDamage);
}

// With the bonuses of the ZhaoShi that hits, if it is one. Valid until the next hit.
const ActorAttrValues& SkillDamageHelper::AttackerAttr(const HitInfo& hitInfo) {
  const ActorAttrValues& own = hitInfo.sourceActor->Data->AttrData();
  const ActorAttrImpactMgr* bonuses = GetActorZhaoShiImpactMgr(hitInfo.sourceActor, hitInfo.skillID);
  if (!bonuses) return own;
  // Works on a copy, so the bonuses count for this hit and the actor's own attributes stay as they
  // are.
  m_scratchAttr = own;
  bonuses->RefreshFinalAttr(m_scratchAttr);
  return m_scratchAttr;
}

bool SkillDamageHelper::RollMissOrHeadShot(const HitInfo& hitInfo, const ActorAttrValues& attacker, DamageInfo& info) {
  const ActorEntity& target = *hitInfo.targetActor;
  // The attacker's HitRatio offsets the dodge: 0.3 against 0.1 leaves a miss rate of 0.2.
  info.isMiss = TestRate(target.Data->AttrData().DodgeRatio - attacker.HitRatio);
  if (info.isMiss) return true;

  // The boss test has to stay first: swapped, the roll would also be drawn against bosses and
  // shift the later ones.
  info.isHeadShot = !target.IsBoss() && TestRate(attacker.HeadShotRatio);
  if (info.isHeadShot) info.damage = target.Data->HP();
  return info.isHeadShot;
}

FP SkillDamageHelper::RollAttack(const HitInfo& hitInfo, const ActorAttrValues& attacker, DamageInfo& info) {
  BuffManger& buffs = *hitInfo.sourceActor->BuffMgr;
  // The two buff calls are separate statements because they may draw random numbers, and operands
  // within one expression have no fixed order.
  const FP attack = attacker.Damage + buffs.ProcessAtkVal(hitInfo.targetActor);
  const FP critChance = attacker.CritAtkRatio + buffs.ProcessCritRatio(hitInfo.targetActor);
  info.isCrit = TestRate(critChance);
  return info.isCrit ? FP::Floor(attack * (FP::One + attacker.CritAtkMulti)) : attack;
}

bool SkillDamageHelper::TestRate(FP rate) { return m_context.random.Next01() < rate; }

// Damage goes by the bullet reductions: 100 with a ratio of 0.2 and a flat 5 gives 75. Healing is
// raised by the target's recovery attributes and capped at the missing HP: 100 with 0.1 and 5
// makes 115, but a target lacking 40 gets -40.
int32_t SkillDamageHelper::CalcBuffDamage(const ActorEntity* target, SkillImpactType impactType, int32_t value) {
  const ActorAttrValues& attr = target->Data->AttrData();
  FP amount = value;
  if (impactType != SkillImpactType::ADD_HP) {
    return TSMath::Max(amount * (FP::One - attr.BulletDamageReduceRatio) - attr.BulletDamageReduce, 0).AsInt();
  }
  if (attr.RecoveryHpPercent > 0) amount += FP::Floor(amount * attr.RecoveryHpPercent);
  amount += FP::Floor(attr.RecoveryHpVal);
  return (-TSMath::Min(amount, attr.MaxHP - target->Data->HP())).AsInt();
}

void SkillDamageHelper::AddBuff(ActorEntity* target, ActorEntity* caster, int32_t buffID, uint32_t skillId,
                                int32_t stackCount) {
  if (buffID == 0) {
    BLogger::EditorWarning("find buff failed, SKillID: {0}", skillId);
    return;
  }
  if (!alive(target) || !target->BuffMgr) return;

  BuffAddOptions options{.stackNum = stackCount};
  if (const ActorAttrImpactMgr* bonuses = GetActorZhaoShiImpactMgr(caster, skillId)) {
    const auto* promote =
        FindIn(bonuses->ListEffect(), &ActorAttrImpactData::m_dataType, ActorAttrDataType::BuffAttrPromote);
    // Without a promote entry the options keep their default value.
    if (promote) options.promoteVal = promote->m_value;
  }
  target->BuffMgr->AddBuff(buffID, caster, options);
}

const ActorAttrImpactMgr* SkillDamageHelper::GetActorZhaoShiImpactMgr(const ActorEntity* sourceActor,
                                                                      uint32_t skillId) {
  if (!ActorEntityHelper::IsPlayerActor(sourceActor) || !sourceActor->CreateData.m_playerParam) return nullptr;
  const PlayerCreateParam& player = *sourceActor->CreateData.m_playerParam;
  const ZhaoShiEntry* zhaoShi = FindIn(player.m_zhaoShiList, &ZhaoShiEntry::m_skillID, skillId);
  return zhaoShi ? player.m_baseAttrData.GetZhaoShiSkillImpactMgr(zhaoShi->m_id) : nullptr;
}

// The attribute is the whole factor, not an addition to 1: 1.3 means 30 percent more, and the
// neutral value for other types is 1.
FP SkillDamageHelper::GetMagicRatio(const ActorAttrValues& attrData, int32_t magicType) {
  using enum ResDef::MagicType;
  switch (static_cast<ResDef::MagicType>(magicType)) {
    case MAGIC_TYPE_POISON: return attrData.MagicPoisonRatio;
    case MAGIC_TYPE_THUNDER: return attrData.MagicThunderRatio;
    case MAGIC_TYPE_FIRE: return attrData.MagicFireRatio;
    case MAGIC_TYPE_ICE: return attrData.MagicIceRatio;
    default: return FP::One;
  }
}

// Relies on the enum's order: any value placed between MetalAtk and EarthAtk counts as an
// elemental attack.
bool SkillDamageHelper::CheckFiveAtkAttr(ActorAttrDataType dataType) {
  return dataType >= ActorAttrDataType::MetalAtk && dataType <= ActorAttrDataType::EarthAtk;
}

}  // namespace BattleCore
