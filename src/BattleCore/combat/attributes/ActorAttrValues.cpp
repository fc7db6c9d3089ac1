/*
 * Reads, sets and modifies an actor's attributes by id, all through one table that pairs ids with
 * members of ActorAttrValues. CalImpact and SetAttr hand ChangeFields a small function, which runs
 * on each field that the id selects, by its own id or by a group id. GetAttr searches the same
 * table, but by own id alone. Values travel as FP between reading and writing, whatever the
 * field's type, so the arithmetic in CalAddVal is written once.
 */
#include "BattleCore/combat/attributes/ActorAttrValues.h"

namespace BattleCore {
namespace {

using Attr = ActorAttrValues;
using Id = ActorAttrDataType;

// Each row sets exactly one of the two member pointers. Read and ChangeFields test whole first and
// otherwise follow fraction, so a row with neither would go through a null member pointer.
struct AttrField {
  Id id;
  FP Attr::* fraction = nullptr;
  int32_t Attr::* whole = nullptr;
  Id group = Id::None;  // a second id, which addresses several fields at once
};

// The short rows fill fraction by position, so an integer field has to name .whole. A field
// without a row is out of reach by id: CalImpact and SetAttr would pass it over, and GetAttr would
// give 0.
constexpr AttrField kFields[] = {
    {.id = Id::MaxHp, .whole = &Attr::MaxHP},
    {.id = Id::MaxMp, .whole = &Attr::MaxMP},
    {.id = Id::HpCount, .whole = &Attr::MaxHpCount},
    {.id = Id::CollisionDamageReduce, .fraction = &Attr::CollisionDamageReduce, .group = Id::DamageReduce},
    {.id = Id::BulletDamageReduce, .fraction = &Attr::BulletDamageReduce, .group = Id::DamageReduce},
    {.id = Id::CollisionDamageReduceRatio,
     .fraction = &Attr::CollisionDamageReduceRatio,
     .group = Id::DamageReduceRatio},
    {.id = Id::BulletDamageReduceRatio, .fraction = &Attr::BulletDamageReduceRatio, .group = Id::DamageReduceRatio},
    {.id = Id::MetalAtk, .fraction = &Attr::MetalAtk, .group = Id::FiveEleAtk},
    {.id = Id::WoodAtk, .fraction = &Attr::WoodAtk, .group = Id::FiveEleAtk},
    {.id = Id::WaterAtk, .fraction = &Attr::WaterAtk, .group = Id::FiveEleAtk},
    {.id = Id::FireAtk, .fraction = &Attr::FireAtk, .group = Id::FiveEleAtk},
    {.id = Id::EarthAtk, .fraction = &Attr::EarthAtk, .group = Id::FiveEleAtk},
    {.id = Id::MetalDef, .fraction = &Attr::MetalDef, .group = Id::FiveEleDef},
    {.id = Id::WoodDef, .fraction = &Attr::WoodDef, .group = Id::FiveEleDef},
    {.id = Id::WaterDef, .fraction = &Attr::WaterDef, .group = Id::FiveEleDef},
    {.id = Id::FireDef, .fraction = &Attr::FireDef, .group = Id::FiveEleDef},
    {.id = Id::EarthDef, .fraction = &Attr::EarthDef, .group = Id::FiveEleDef},
    {Id::Damage, &Attr::Damage},
    {Id::CritAtkRatio, &Attr::CritAtkRatio},
    {Id::CritAtkMulti, &Attr::CritAtkMulti},
    {Id::JianDamage, &Attr::JianDamage},
    {Id::NuDamage, &Attr::NuDamage},
    {Id::ShanDamage, &Attr::ShanDamage},
    {Id::FeiDaoDamage, &Attr::FeiDaoDamage},
    {Id::DodgeRatio, &Attr::DodgeRatio},
    {Id::AttackSpeed, &Attr::AttackSpeed},
    {Id::LevelUpRecoverHp, &Attr::LevelUpRecoverHp},
    {Id::MoveSpeed, &Attr::MoveSpeed},
    {Id::InitSkillCount, &Attr::InitSkillCount},
    {Id::EquipAttrRatio, &Attr::EquipAttrRatio},
    {Id::GuaJiRewardRatio, &Attr::GuaJiRewardRatio},
    {Id::HitRatio, &Attr::HitRatio},
    {Id::HeadShotRatio, &Attr::HeadShotRatio},
    {Id::CollisionDamageAdd, &Attr::CollisionDamageAdd},
    {Id::BulletDamageAdd, &Attr::BulletDamageAdd},
    {Id::MagicPoisonRatio, &Attr::MagicPoisonRatio},
    {Id::MagicThunderRatio, &Attr::MagicThunderRatio},
    {Id::MagicFireRatio, &Attr::MagicFireRatio},
    {Id::MagicIceRatio, &Attr::MagicIceRatio},
    {Id::RecoveryHpPercent, &Attr::RecoveryHpPercent},
    {Id::RecoveryHpVal, &Attr::RecoveryHpVal},
    {Id::HPPercentAddAtkSpeed, &Attr::HPPercentAddAtkSpeed},
    {Id::HPPercentAddAtkDamage, &Attr::HPPercentAddAtkDamage},
    {Id::HPPercentAddRecoveryHp, &Attr::HPPercentAddRecoveryHp},
    {Id::HPPercentAddDogeRatio, &Attr::HPPercentAddDogeRatio},
    {Id::AddExpRatio, &Attr::AddExpRatio},
    {Id::AddGetMoneyRatio, &Attr::AddGetoneyRatio},
    {Id::BlockDamageRatio, &Attr::BlockDamageRatio},
    {Id::BlockDamage, &Attr::BlockDamage},
    {Id::ZhaoShiCD, &Attr::ZhaoShiCD},
    {Id::BuffAttrPromote, &Attr::BuffAttrPromote},
    {Id::HurtAddRatio, &Attr::HurtAddRatio},
    {Id::HurtThrough, &Attr::HurtThrough},
    {Id::HurtThroughRatio, &Attr::HurtThroughRatio},
    {Id::LevelPressure, &Attr::LevelPressure},
    {Id::RuleAddFaBaoTriggerRatio, &Attr::RuleAddFaBaoTriggerRatio},
    {Id::MpAdd, &Attr::MpAdd},
    {Id::SkillDamageAdd, &Attr::SkillDamageAdd},
    {Id::HPPercentAddDamageReduceRatio, &Attr::HPPercentAddDamageReduceRatio},
};

FP Read(const Attr& attr, const AttrField& field) { return field.whole ? FP(attr.*field.whole) : attr.*field.fraction; }

// Goes through the whole table without stopping at a match, because a group id selects several
// rows. The change runs once for each, on that field's own value: a percentage of 0.1 on
// FiveEleAtk turns a MetalAtk of 100 into 110 and a WoodAtk of 50 into 55.
template <class Change>
void ChangeFields(Attr& attr, Id id, Change change) {
  // None is also the group of every row without one, so without this check it would select all of
  // those.
  if (id == Id::None) return;
  for (const AttrField& field : kFields) {
    if (field.id != id && field.group != id) continue;
    const FP value = change(Read(attr, field));
    if (field.whole) {
      // The fraction is dropped at every change, not once at the end: 10 percent on a MaxHP of 105
      // stores 115, and 10 percent more stores 126, where a single rise of 21 percent would store
      // 127.
      attr.*field.whole = value.AsInt();
    } else {
      attr.*field.fraction = value;
    }
  }
}

}  // namespace

// Percentages are shares of the value passed in, so 0.2 on 100 gives 120. Entries applied in turn
// compound, 0.1 twice making 121, while the same two summed into one entry beforehand make 120.
FP ActorAttrImpactData::CalAddVal(FP baseVal) const {
  switch (m_addType) {
    case ActorAttrAddType::ABSOLUTE_VAL: return baseVal + m_value;
    case ActorAttrAddType::SUM_PERCENT_VAL:
    case ActorAttrAddType::MUL_PERCENT_VAL: return baseVal + baseVal * m_value;
    // An unknown add type leaves the value as it was.
    default: return baseVal;
  }
}

void ActorAttrValues::CalImpact(const ActorAttrImpactData& impact) {
  ChangeFields(*this, impact.m_dataType, [&](FP value) { return impact.CalAddVal(value); });
}

// The old value is ignored, so a group id gives all its fields the same value.
void ActorAttrValues::SetAttr(ActorAttrDataType type, FP val) {
  ChangeFields(*this, type, [&](FP) { return val; });
}

// Groups are not searched, since their fields can differ and no single value would answer for
// them.
FP ActorAttrValues::GetAttr(ActorAttrDataType type) const {
  for (const AttrField& field : kFields) {
    if (field.id == type) return Read(*this, field);
  }
  return 0;
}

}  // namespace BattleCore
