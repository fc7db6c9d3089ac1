// The role's attribute record and the attributes that its windows show.
#include "GameLogic/app/GameRuntime.h"
#include "GameLogic/config/AttrDataConfigMgr.h"
#include "GameLogic/role/ActorAttrImpactMgr.h"
#include "GameLogic/role/PlayerData.h"
#include "GameProto/ResDef/ActorAttrAddType.h"
#include "GameProto/ResDef/ActorAttrDataType.h"
#include "GameProto/ResDef/DefaultAttConfig.h"
#include "GameProto/net/CSActorAttrData.h"
#include "GameProto/net/CSActorAttrKvData.h"

namespace TzGame {
namespace {

constexpr float kEditorElementAttack = 10;

// Each field takes the value of its own kind, so an item of the other kind writes 0. Other ids are ignored.
void DoSetAttr(net::CSActorAttrData& attributes, uint16_t attrId, float floatValue, int intValue) {
  using enum ResDef::ActorAttrDataType;
  switch (static_cast<ResDef::ActorAttrDataType>(attrId)) {
    case MaxHp: attributes.MaxHP = intValue; break;
    case Damage: attributes.Damage = intValue; break;
    case CollisionDamageReduce: attributes.CollisionDamageReduce = intValue; break;
    case BulletDamageReduce: attributes.BulletDamageReduce = intValue; break;
    case JianDamage: attributes.JianDamage = intValue; break;
    case NuDamage: attributes.NuDamage = intValue; break;
    case ShanDamage: attributes.ShanDamage = intValue; break;
    case FeiDaoDamage: attributes.FeiDaoDamage = intValue; break;
    case InitSkillCount: attributes.InitSkillCount = intValue; break;
    case CollisionDamageAdd: attributes.CollisionDamageAdd = intValue; break;
    case BulletDamageAdd: attributes.BulletDamageAdd = intValue; break;

    case CritAtkRatio: attributes.CritAtkRatio = floatValue; break;
    case CritAtkMulti: attributes.CritAtkMulti = floatValue; break;
    case CollisionDamageReduceRatio: attributes.CollisionDamageReduceRatio = floatValue; break;
    case BulletDamageReduceRatio: attributes.BulletDamageReduceRatio = floatValue; break;
    case DodgeRatio: attributes.DodgeRatio = floatValue; break;
    case AttackSpeed: attributes.AttackSpeed = floatValue; break;
    case LevelUpRecoverHp: attributes.LevelUpRecoverHp = floatValue; break;
    case MoveSpeed: attributes.MoveSpeed = floatValue; break;
    case EquipAttrRatio: attributes.EquipAttrRatio = floatValue; break;
    case GuaJiRewardRatio: attributes.GuaJiRewardRatio = floatValue; break;
    case HitRatio: attributes.HitRatio = floatValue; break;
    case HeadShotRatio: attributes.HeadShotRatio = floatValue; break;
    case MagicPoisonRatio: attributes.MagicPoisonRatio = floatValue; break;
    case MagicThunderRatio: attributes.MagicThunderRatio = floatValue; break;
    case MagicFireRatio: attributes.MagicFireRatio = floatValue; break;
    case MagicIceRatio: attributes.MagicIceRatio = floatValue; break;
    case RecoveryHpPercent: attributes.RecoveryHpPercent = floatValue; break;
    case RecoveryHpVal: attributes.RecoveryHpVal = floatValue; break;
    case HPPercentAddAtkSpeed: attributes.HPPercentAddAtkSpeed = floatValue; break;
    case HPPercentAddAtkDamage: attributes.HPPercentAddAtkDamage = floatValue; break;
    case HPPercentAddRecoveryHp: attributes.HPPercentAddRecoveryHp = floatValue; break;
    case HPPercentAddDogeRatio: attributes.HPPercentAddDogeRatio = floatValue; break;
    case AddExpRatio: attributes.AddExpRatio = floatValue; break;
    case AddGetMoneyRatio: attributes.AddGetoneyRatio = floatValue; break;
    default: break;
  }
}

void ReplaceShownValue(ActorAttrImpactMgr& shown, uint16_t attrId, float value) {
  const auto type = static_cast<ResDef::ActorAttrDataType>(attrId);
  if (ActorAttrImpactData* held = shown.GetOneTypeData(type)) held->Init();
  shown.AddAttrImpact(type, ResDef::ActorAttrAddType::ABSOLUTE_VAL, value);
}

}  // namespace

void PlayerData::SetAttrData(const net::CSActorAttrData& attrData) { MutableAttrData() = attrData; }

void PlayerData::UpdateAttrData(const net::CSActorAttrKvData& changes) {
  for (const auto& item : changes.AttrItem) DoSetAttr(MutableAttrData(), item.AttrID, 0, item.Value);
  for (const auto& item : changes.AttrFloatItem) DoSetAttr(MutableAttrData(), item.AttrID, item.Value, 0);
}

void PlayerData::UpdateShowAttrData(const net::CSActorAttrKvData& changes) {
  for (const auto& item : changes.AttrItem)
    ReplaceShownValue(AttrImpactMgr(), item.AttrID, static_cast<float>(item.Value));
  for (const auto& item : changes.AttrFloatItem) ReplaceShownValue(AttrImpactMgr(), item.AttrID, item.Value);
}

void PlayerData::InitAttrForEditor() {
  if (!GameRuntime::IsSkillEditor()) return;

  net::CSActorAttrData& attributes = MutableAttrData();
  if (const ResDef::DefaultAttConfig* defaults = AttrDataConfigMgr::Instance().DefaultAttrConfig()) {
    attributes.MaxHP = defaults->MaxHP;
    attributes.Damage = defaults->Damage;
    attributes.CritAtkRatio = defaults->CritAtkRatio;
    attributes.CritAtkMulti = defaults->CritAtkMulti;
    attributes.MoveSpeed = defaults->MoveSpeed;
    attributes.MagicPoisonRatio = defaults->MagicPoisonRatio;
    attributes.MagicThunderRatio = defaults->MagicThunderRatio;
    attributes.MagicFireRatio = defaults->MagicFireRatio;
    attributes.MagicIceRatio = defaults->MagicIceRatio;
    attributes.BlockDamage = defaults->BlockDamage;
  }
  attributes.MetalAtk = kEditorElementAttack;
  attributes.WoodAtk = kEditorElementAttack;
  attributes.WaterAtk = kEditorElementAttack;
  attributes.FireAtk = kEditorElementAttack;
  attributes.EarthAtk = kEditorElementAttack;
}

}  // namespace TzGame
