/*
 * Copies attributes between protocol records and ActorAttrData from one shared list of field
 * pairs. The Link functions name each pair once, and the link object passed in decides the
 * direction and the conversion: FromWire and ToWire for battle records, FromPlainNumber for a
 * role's record. The public functions choose the list and the link; the two for battle records
 * also carry the ZhaoShi bonuses, which are a list and so lie outside the pairs.
 */
#include "BattleCore/verify/BattleAttrUtil.h"

#include "BattleCore/combat/attributes/ActorAttrData.h"
#include "BattleCore/verify/WireCopy.h"
#include "GameProto/net/CSActorAttrData.h"
#include "GameProto/net/CSActorBattleAttrData.h"

namespace BattleCore::BattleAttrUtil {
namespace {

// The limit applies to the whole list in the record, including entries that were there before the
// call.
constexpr size_t kMaxZhaoShiAttrs = 20;

// The numbers that a role's record and a battle's record both have.
template <class Record, class Attributes, class Link>
void LinkRoleNumbers(Record& record, Attributes& attributes, Link link) {
  // The record's field always comes first and the battle's second, whichever way the value goes; a
  // swapped pair would break one direction. A field added here must exist in both record types,
  // since the role's record and the battle's record both pass through this list. The record is
  // const when reading and the attributes are const when writing, so the template takes both as
  // they come.
  link(record.MaxHP, attributes.MaxHP);
  link(record.MaxMP, attributes.MaxMP);
  // The names differ on the two sides here, so pairs cannot be matched by name alone.
  link(record.HpCount, attributes.MaxHpCount);
  link(record.Damage, attributes.Damage);
  link(record.CritAtkRatio, attributes.CritAtkRatio);
  link(record.CritAtkMulti, attributes.CritAtkMulti);
  link(record.CollisionDamageReduce, attributes.CollisionDamageReduce);
  link(record.CollisionDamageReduceRatio, attributes.CollisionDamageReduceRatio);
  link(record.BulletDamageReduce, attributes.BulletDamageReduce);
  link(record.BulletDamageReduceRatio, attributes.BulletDamageReduceRatio);
  link(record.JianDamage, attributes.JianDamage);
  link(record.NuDamage, attributes.NuDamage);
  link(record.ShanDamage, attributes.ShanDamage);
  link(record.FeiDaoDamage, attributes.FeiDaoDamage);
  link(record.DodgeRatio, attributes.DodgeRatio);
  link(record.AttackSpeed, attributes.AttackSpeed);
  link(record.LevelUpRecoverHp, attributes.LevelUpRecoverHp);
  link(record.MoveSpeed, attributes.MoveSpeed);
  link(record.HeadShotRatio, attributes.HeadShotRatio);
  link(record.CollisionDamageAdd, attributes.CollisionDamageAdd);
  link(record.BulletDamageAdd, attributes.BulletDamageAdd);
  link(record.HitRatio, attributes.HitRatio);
  link(record.InitSkillCount, attributes.InitSkillCount);
  link(record.EquipAttrRatio, attributes.EquipAttrRatio);
  link(record.GuaJiRewardRatio, attributes.GuaJiRewardRatio);
  link(record.MagicPoisonRatio, attributes.MagicPoisonRatio);
  link(record.MagicThunderRatio, attributes.MagicThunderRatio);
  link(record.MagicFireRatio, attributes.MagicFireRatio);
  link(record.MagicIceRatio, attributes.MagicIceRatio);
  link(record.RecoveryHpPercent, attributes.RecoveryHpPercent);
  link(record.RecoveryHpVal, attributes.RecoveryHpVal);
  link(record.HPPercentAddAtkSpeed, attributes.HPPercentAddAtkSpeed);
  link(record.HPPercentAddAtkDamage, attributes.HPPercentAddAtkDamage);
  link(record.HPPercentAddRecoveryHp, attributes.HPPercentAddRecoveryHp);
  link(record.HPPercentAddDogeRatio, attributes.HPPercentAddDogeRatio);
  link(record.AddExpRatio, attributes.AddExpRatio);
  link(record.AddGetoneyRatio, attributes.AddGetoneyRatio);
  link(record.BlockDamage, attributes.BlockDamage);
  link(record.BlockDamageRatio, attributes.BlockDamageRatio);
  link(record.HurtThrough, attributes.HurtThrough);
  link(record.HurtThroughRatio, attributes.HurtThroughRatio);
  link(record.LevelPressure, attributes.LevelPressure);
  link(record.MetalAtk, attributes.MetalAtk);
  link(record.WoodAtk, attributes.WoodAtk);
  link(record.WaterAtk, attributes.WaterAtk);
  link(record.FireAtk, attributes.FireAtk);
  link(record.EarthAtk, attributes.EarthAtk);
  link(record.MetalDef, attributes.MetalDef);
  link(record.WoodDef, attributes.WoodDef);
  link(record.WaterDef, attributes.WaterDef);
  link(record.FireDef, attributes.FireDef);
  link(record.EarthDef, attributes.EarthDef);
}

// Adds the pairs that only the battle record's conversions use. RoleAttrToBattleAttr does not come
// through here, so these attributes keep whatever value its target had.
template <class Record, class Attributes, class Link>
void LinkBattleNumbers(Record& record, Attributes& attributes, Link link) {
  LinkRoleNumbers(record, attributes, link);
  link(record.HurtAddRatio, attributes.HurtAddRatio);
  link(record.RuleAddFaBaoTriggerRatio, attributes.RuleAddFaBaoTriggerRatio);
  link(record.MpAdd, attributes.MpAdd);
  link(record.SkillDamageAdd, attributes.SkillDamageAdd);
  link(record.HPPercentAddDamageReduceRatio, attributes.HPPercentAddDamageReduceRatio);
  // Another pair whose two names differ.
  link(record.SkillCDSub, attributes.ZhaoShiCD);
}

// The overload is chosen by the types of the two fields. An integer 5 becomes the fixed-point
// number 5, and a float 0.5 becomes one half; neither is taken for a raw value, as fixed-point
// numbers in a battle record are.
struct FromPlainNumber {
  void operator()(int32_t from, int32_t& to) const { to = from; }
  void operator()(int32_t from, FP& to) const { to = from; }
  void operator()(float from, FP& to) const { to = FP::FromFloat(from); }
};

}  // namespace

void CSAttrToBattleAttr(const net::CSActorBattleAttrData& csAttrData, ActorAttrData& attrData) {
  LinkBattleNumbers(csAttrData, attrData, FromWire{});
  for (const net::CSZhaoShiBattleAttrData& bonus : csAttrData.ZhaoShiAttrList) {
    // The value arrives as the raw form that BattleAttrToCSAttr writes, so it must not be
    // converted as a plain number.
    attrData.AddZhaoShiAttr(bonus.ZhaoShiID, bonus.AttrID, FP::FromRaw(bonus.Value));
  }
}

void BattleAttrToCSAttr(const ActorAttrData& attrData, net::CSActorBattleAttrData& csAttrData) {
  LinkBattleNumbers(csAttrData, attrData, ToWire{});
  for (const ZhaoShiBattleAttrData& bonus : attrData.ZhaoShiAttrList()) {
    // A record that already holds 18 bonuses takes two more, and the rest are dropped in list
    // order without an error. The list is not emptied first, so filling the same record twice
    // repeats the bonuses.
    if (csAttrData.ZhaoShiAttrList.size() >= kMaxZhaoShiAttrs) break;
    csAttrData.ZhaoShiAttrList.push_back({bonus.ZhaoShiID, bonus.AttrID, bonus.Value.RawValue()});
  }
}

void RoleAttrToBattleAttr(const net::CSActorAttrData& roleAttrData, ActorAttrData& attrData) {
  LinkRoleNumbers(roleAttrData, attrData, FromPlainNumber{});
}

}  // namespace BattleCore::BattleAttrUtil
