/*
 * Makes a text listing of the attributes of whatever the main player is targeting. The config
 * decides which attributes are listed and in what order; ValueText picks the figure for each from
 * the target's battle data, and GetCurBossAttrData joins name and figure into lines.
 */
#include "GameLogic/battle/flow/BossAttrText.h"

#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/config/AttrDataConfigMgr.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

using ResDef::ActorAttrDataType;

std::string ValueText(const BattleCore::ActorAttrValues& attributes, ActorAttrDataType type) {
  switch (type) {
    case ActorAttrDataType::MaxHp: return ToText(attributes.MaxHP);
    case ActorAttrDataType::MaxMp: return ToText(attributes.MaxMP);
    case ActorAttrDataType::HpCount: return ToText(attributes.MaxHpCount);
    // The fire value alone is shown for the five-element attack, and likewise for the defence
    // below.
    case ActorAttrDataType::FiveEleAtk: return ToText(attributes.FireAtk.AsFloat());
    case ActorAttrDataType::FiveEleDef: return ToText(attributes.FireDef.AsFloat());
    default: return ToText(attributes.GetAttr(type).AsFloat());
  }
}

}  // namespace

std::string GetCurBossAttrData() {
  const BattleCore::ActorEntity* hero = BattleSys::Instance().GetMainPlayerEntity();
  if (hero == nullptr || !alive(hero->Target())) return {};

  std::string lines;
  for (const ResDef::AttrDataConfig* attribute : AttrDataConfigMgr::Instance().GetShowAttrCfg()) {
    const auto type = static_cast<ActorAttrDataType>(attribute->AttrID);
    const std::string value = ValueText(hero->Target()->Data->AttrData(), type);
    // The test is on the text and not on the number, so only a value that ToText writes as exactly
    // "0" is left out.
    if (value != "0") lines += Format("{0}     {1}\n", attribute->AttrName, value);
  }
  return lines;
}

}  // namespace TzGame
