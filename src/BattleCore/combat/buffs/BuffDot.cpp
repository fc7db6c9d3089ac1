/*
 * Works out what one tick of a buff is worth and sends it to the target as a hit, at once if the
 * row asks for it and then from a loop timer. RefreshAttr chooses the formula and leaves its
 * result in m_dotVal and m_impactData; FillHit completes the shared hit from them, and Dot sends
 * it. The timer's callback holds this object, so Destroy has to run before the object goes away.
 */
#include "BattleCore/combat/buffs/BuffDot.h"

#include "BattleCore/combat/buffs/BufferItem.h"
#include "BattleCore/combat/damage/DamageAttrType.h"
#include "BattleCore/combat/damage/FiveElementDamage.h"
#include "BattleCore/combat/damage/SkillDamageHelper.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/FTimerMgr.h"
#include "GameProto/BattleCore/BuffAttrConfig.h"
#include "QorFixLib/TSMath.h"

namespace BattleCore {
namespace {

// These kinds have their damage worked out anew from m_dotVal at every tick; the others, MP aside,
// send what already stands in the hit.
bool IsDefended(DamageAttrType type) {
  return type == DamageAttrType::DefendedAttack || type == DamageAttrType::HealByAttack ||
         type == DamageAttrType::HealByMaxHp || type == DamageAttrType::AttackWithElement;
}

}  // namespace

BuffDot::BuffDot(BufferItem& buff) : m_buff(buff) { m_damageInfo.sourceType = DamageSourceType::SourceBuffer; }

void BuffDot::Init(ActorEntity* target, ActorEntity* caster) {
  m_target = target;
  m_caster = caster;
  m_source.m_buffId = m_buff.BuffID;
  // A shield or an unknown kind ends here without a timer. The shield has been raised by then,
  // inside RefreshAttr.
  if (!RefreshAttr()) return;

  const BuffAttrConfig& config = m_buff.AttrConfig();
  // Must come before the first Dot, which for the kinds without defence sends the damage stored
  // here.
  FillHit(config.DotDamageData);
  if (config.DotTickConfig.TickWhenAdd != 0) Dot();
  m_dotTimer = target->Context().timerMgr->CreateLoopTimer("BuffDot", config.DotTickConfig.TickTime, [this] { Dot(); });
}

void BuffDot::Destroy() { m_target->Context().timerMgr->DestroyTimer(m_dotTimer); }

bool BuffDot::RefreshAttr() {
  const BuffAttrConfig& config = m_buff.AttrConfig();
  // Clears the last stack level's result, since a kind that does not tick returns without setting
  // one.
  SetTick(SkillImpactType::IMPACT_NONE, 0);
  m_removeAfterDot = config.DotTickConfig.RemoveAfterDot == 1;
  // Has to precede ComputeTick, which writes the element part of some kinds into the hit.
  m_damageInfo.Reset();
  m_isHaveDefend = IsDefended(static_cast<DamageAttrType>(config.DotDamageData.AttrType));
  return ComputeTick(config.DotDamageData);
}

bool BuffDot::ComputeTick(const SkillAttrDamageData& record) {
  const ActorAttrValues& target = m_target->Data->AttrData();
  // Without a live caster the share of his attack counts as zero and the flat part remains. With
  // one whose attack is 200, a Param1 of 0.5, a Param2 of 10 and a promoteVal of 5,
  // PlainAttackOfCaster gives 115.
  const ActorAttrValues* caster = alive(m_caster) ? &m_caster->Data->AttrData() : nullptr;
  const FP promote = m_buff.Options().promoteVal;
  const FP flat = record.Param2 + promote;
  const FP ofCasterAttack = caster ? caster->Damage * record.Param1 : FP::Zero;
  const FP ofMaxHp = target.MaxHP * record.Param1;

  switch (static_cast<DamageAttrType>(record.AttrType)) {
    case DamageAttrType::DefendedAttack:
    case DamageAttrType::PlainAttack:
      // The target's own attack, as on the server; and none without a caster.
      return SetTick(SkillImpactType::HIT_NO_IMPACT, caster ? target.Damage * record.Param1 + flat : flat);
    case DamageAttrType::PlainAttackOfCaster: return SetTick(SkillImpactType::HIT_NO_IMPACT, ofCasterAttack + flat);
    case DamageAttrType::ShareOfMaxHp: return SetTick(SkillImpactType::HIT_NO_IMPACT, ofMaxHp + flat);
    case DamageAttrType::HealByAttack: return SetTick(SkillImpactType::ADD_HP, ofCasterAttack + flat);
    case DamageAttrType::HealByMaxHp: return SetTick(SkillImpactType::ADD_HP, ofMaxHp + flat);
    // The healing is capped at the HP missing now and stored as a negative number: with 950 of
    // 1000 HP, a Param1 of 0.1 and a flat 20, the lower of 120 and 50 gives -50. The floor comes
    // before the sign is turned, as rounding -120.5 down would give -121.
    case DamageAttrType::HealFixedAtStart:
      return SetTick(SkillImpactType::ADD_HP,
                     -TSMath::Min(FP::Floor(ofMaxHp + flat), target.MaxHP - m_target->Data->HP()));
    // MP takes Param2 alone as its flat part, without promoteVal.
    case DamageAttrType::AddMp: return SetTick(SkillImpactType::ADD_MP, target.MaxMP * record.Param1 + record.Param2);
    case DamageAttrType::AttackWithElement:
      FiveElementDamage::SetFlat(m_damageInfo, record, target);
      return SetTick(SkillImpactType::HIT_NO_IMPACT,
                     ofCasterAttack + FiveElementDamage::FlatLessDefence(record, target) + promote);
    // For the two pure element kinds the helper writes the element damage into the hit. It is
    // copied into the tick value so that FillHit also makes it the hit's damage.
    case DamageAttrType::ElementAgainstDefence:
      if (caster) FiveElementDamage::SetFromElementAttack(m_damageInfo, record, *caster, target);
      return SetTick(SkillImpactType::IMPACT_NONE, m_damageInfo.fiveEleDamage);
    case DamageAttrType::ElementFromAttack:
      if (caster) FiveElementDamage::SetFromAttack(m_damageInfo, record, *caster, target);
      return SetTick(SkillImpactType::IMPACT_NONE, m_damageInfo.fiveEleDamage);
    // Returning false keeps Init from starting a timer: the shield is given once, and again at
    // each RefreshAttr.
    case DamageAttrType::Shield: RaiseShield(ofMaxHp.AsInt()); return false;
    default: return false;
  }
}

bool BuffDot::SetTick(SkillImpactType impactType, FP value) {
  m_impactData.m_ImpactType = impactType;
  m_dotVal = value.AsInt();
  return true;
}

void BuffDot::RaiseShield(int32_t shield) {
  if (m_buff.Options().fromRandomSkill) return;
  // Replaces the shield that the target has, rather than adding to it.
  m_target->Data->SetShield(shield);
  m_target->Data->MarkBaseImpactDirty();
}

void BuffDot::FillHit(const SkillAttrDamageData& record) {
  if (m_impactData.m_ImpactType == SkillImpactType::ADD_MP) {
    m_damageInfo.addMP = m_dotVal;
    return;
  }
  m_damageInfo.magicType = record.MagicType;
  if (alive(m_caster)) {
    // The ratio goes into m_dotVal itself, so that the defended kinds, which start from it at each
    // tick, carry it too.
    m_dotVal = (m_dotVal * SkillDamageHelper::GetMagicRatio(m_caster->Data->AttrData(), record.MagicType)).AsInt();
  }
  m_damageInfo.damage = m_dotVal;
}

void BuffDot::Dot() {
  // A caster who has died but still exists silences the ticks; one for whom alive is false does
  // not.
  if (m_buff.Options().fromRandomSkill || (alive(m_caster) && m_caster->IsDied())) return;

  if (!ActorEntityHelper::IsDied(m_target)) {
    if (m_impactData.m_ImpactType == SkillImpactType::ADD_MP) {
      m_damageInfo.addMP = m_dotVal;
    } else if (m_isHaveDefend) {
      // Starts from m_dotVal and not from the previous damage, so reductions do not pile up from
      // tick to tick.
      m_damageInfo.damage = SkillDamageHelper::CalcBuffDamage(m_target, m_impactData.m_ImpactType, m_dotVal);
    }
    ActorEntityEventHelper::SendSkillImpacted(m_target, m_caster, m_damageInfo, m_impactData, &m_source);
  }
  // The hit may have freed the buff, which MarkToFree allows for.
  if (m_removeAfterDot) m_buff.MarkToFree();
}

}  // namespace BattleCore
