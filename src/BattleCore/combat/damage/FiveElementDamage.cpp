/*
 * Computes elemental damage from a damage record and the attributes of both sides. One table pairs
 * each element with its attack and defence fields, and the sums run over it. The Set functions
 * combine a scaled attack, the record's flat amount and the target's defence, then store a whole
 * number in the hit.
 */
#include "BattleCore/combat/damage/FiveElementDamage.h"

#include "BattleCore/kernel/config/ParamConfigMgr.h"
#include "GameProto/BattleCore/SkillAttrDamageData.h"
#include "QorFixLib/TSMath.h"

namespace BattleCore::FiveElementDamage {
namespace {

struct Element {
  ActorAttrDataType defenceId;
  FP ActorAttrValues::* attack;
  FP ActorAttrValues::* defence;
};

constexpr Element kElements[] = {
    {ActorAttrDataType::MetalDef, &ActorAttrValues::MetalAtk, &ActorAttrValues::MetalDef},
    {ActorAttrDataType::WoodDef, &ActorAttrValues::WoodAtk, &ActorAttrValues::WoodDef},
    {ActorAttrDataType::WaterDef, &ActorAttrValues::WaterAtk, &ActorAttrValues::WaterDef},
    {ActorAttrDataType::FireDef, &ActorAttrValues::FireAtk, &ActorAttrValues::FireDef},
    {ActorAttrDataType::EarthDef, &ActorAttrValues::EarthAtk, &ActorAttrValues::EarthDef},
};

bool SelectsAll(const SkillAttrDamageData& record) { return record.Param3.AsInt() == ActorAttrDataType::FiveEleDef; }

// The member pointer chooses between the attack and defence columns, so one loop serves both sums.
// A Param3 that matches nothing gives zero.
FP SumOfSelected(const SkillAttrDamageData& record, const ActorAttrValues& attr,
                 FP ActorAttrValues::* Element::* which) {
  FP sum;
  for (const Element& element : kElements) {
    if (SelectsAll(record) || record.Param3.AsInt() == element.defenceId) sum += attr.*(element.*which);
  }
  return sum;
}

// The flag is set even if the amount comes out as zero.
void Set(DamageInfo& info, FP amount, FP minimum) {
  info.isHaveFiveEleDamage = true;
  info.fiveEleDamage = TSMath::Max(FP::Floor(amount), minimum).AsInt();
}

}  // namespace

FP FlatLessDefence(const SkillAttrDamageData& record, const ActorAttrValues& target) {
  const FP flat = SelectsAll(record) ? record.Param2 * std::size(kElements) : record.Param2;
  // The defences are summed before they are subtracted, so a high one eats into the share of the
  // others. With Param2 10 against all five and defences totalling 30, the result is 50 - 30 = 20.
  // It can be negative; Set applies the lower bound.
  return flat - SumOfSelected(record, target, &Element::defence);
}

void SetFlat(DamageInfo& info, const SkillAttrDamageData& record, const ActorAttrValues& target) {
  Set(info, FlatLessDefence(record, target), 0);
}

void SetFromElementAttack(DamageInfo& info, const SkillAttrDamageData& record, const ActorAttrValues& attacker,
                          const ActorAttrValues& target) {
  const FP attack = SumOfSelected(record, attacker, &Element::attack);
  // The minimum is a share of the attack before Param1 scales it, so it holds however high the
  // defence is.
  const FP minimum = attack * ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::FiveElemDamageMiniCheckRate);
  Set(info, attack * record.Param1 + FlatLessDefence(record, target), minimum);
}

void SetFromAttack(DamageInfo& info, const SkillAttrDamageData& record, const ActorAttrValues& attacker,
                   const ActorAttrValues& target) {
  Set(info, attacker.Damage * record.Param1 + FlatLessDefence(record, target), 0);
}

FP Surplus(const ActorAttrValues& attacker, const ActorAttrValues& target) {
  FP sum;
  // Each element is cut off at zero on its own: 30 against 10 and 5 against 50 give 20, not -25.
  for (const Element& element : kElements) sum += TSMath::Max(attacker.*element.attack - target.*element.defence, 0);
  return sum;
}

}  // namespace BattleCore::FiveElementDamage
