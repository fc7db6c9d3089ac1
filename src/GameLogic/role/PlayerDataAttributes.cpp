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
#include "GameProto/rules/RoleAttributes.h"

namespace TzGame {
namespace {

constexpr float kEditorElementAttack = 10;

// Those after these change only with the whole record.
void TakeOver(net::CSActorAttrData& attributes, uint16_t attrId, int whole, float fraction) {
  // The id comes from the network as a plain number; one above the limit is dropped without a
  // message.
  const auto type = static_cast<ResDef::ActorAttrDataType>(attrId);
  if (type <= ResDef::ActorAttrDataType::AddGetMoneyRatio) net::SetAttribute(attributes, type, whole, fraction);
}

void ReplaceShownValue(ActorAttrImpactMgr& shown, uint16_t attrId, float value) {
  const auto type = static_cast<ResDef::ActorAttrDataType>(attrId);
  // The held entry is reset before the add, so that the newest value replaces the earlier one. An
  // attribute not held yet has nothing to reset.
  if (ActorAttrImpactData* held = shown.GetOneTypeData(type)) held->Init();
  shown.AddAttrImpact(type, ResDef::ActorAttrAddType::ABSOLUTE_VAL, value);
}

}  // namespace

// Replaces the whole record, including the attributes that single updates leave out.
void PlayerData::SetAttrData(const net::CSActorAttrData& attrData) { MutableAttrData() = attrData; }

void PlayerData::UpdateAttrData(const net::CSActorAttrKvData& changes) {
  // Whole numbers and fractions arrive in separate lists, and each passes 0 for the other form. If
  // an attribute is in both, the fraction is applied last.
  for (const auto& item : changes.AttrItem) TakeOver(MutableAttrData(), item.AttrID, item.Value, 0);
  for (const auto& item : changes.AttrFloatItem) TakeOver(MutableAttrData(), item.AttrID, 0, item.Value);
}

// Writes only to the shown values: the attribute record stays as it is, and the id limit for
// updates to that record does not apply.
void PlayerData::UpdateShowAttrData(const net::CSActorAttrKvData& changes) {
  for (const auto& item : changes.AttrItem)
    ReplaceShownValue(AttrImpactMgr(), item.AttrID, static_cast<float>(item.Value));
  for (const auto& item : changes.AttrFloatItem) ReplaceShownValue(AttrImpactMgr(), item.AttrID, item.Value);
}

void PlayerData::InitAttrForEditor() {
  // Outside the skill editor nothing is touched, so the server's values cannot be overwritten from
  // here.
  if (!GameRuntime::IsSkillEditor()) return;

  net::CSActorAttrData& attributes = MutableAttrData();
  // Without a default row these ten fields keep what they hold, while the element attacks below
  // are still set.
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
