#include "GameLogic/treasure/lingqi/LingQiBasePageUI.h"

#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/lingqi/LingQiData.h"
#include "GameProto/ResDef/ActorAttrAddType.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/LingQiLevelConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/LingQiMessages.h"

namespace TzGame {
namespace {

using ResDef::LingQiLevelConfig;

// The special attribute first. It has no value to show unless it adds an amount or a share.
std::vector<ResDef::ResAttrImpactData> AttributesAt(const LingQiLevelConfig& level) {
  using enum ResDef::ActorAttrAddType;
  std::vector<ResDef::ResAttrImpactData> attributes;
  if (ABSOLUTE_VAL == level.SpecialAttrType || SUM_PERCENT_VAL == level.SpecialAttrType)
    attributes.push_back({static_cast<uint8_t>(level.SpecialAttrID), level.SpecialAttrType, level.SpecialAttrValue});
  attributes.insert(attributes.end(), level.AttrList.begin(), level.AttrList.end());
  return attributes;
}

// At the top level the values lead to themselves.
std::vector<AttrStep> AttributesOf(const GrowthUnit& unit) {
  const auto* level = Table<LingQiLevelConfig>().Get(unit.id, unit.level);
  if (level == nullptr) return {};
  if (!unit.isActive) return AttrSteps(AttributesAt(*level));
  const auto* next = Table<LingQiLevelConfig>().Find(unit.id, unit.level + 1);
  return AttrSteps(AttributesAt(*level), AttributesAt(next ? *next : *level));
}

}  // namespace

void LingQiBasePageUI::ShowUnit(uint32_t lingQiId) {
  const LingQiData& data = CurrentRole()->LingQiData();
  const GrowthUnit unit = data.UnitOf(lingQiId);
  const auto* material = unit.isActive ? nullptr : Table<ResDef::GoodsConfig>().Get(unit.cost.itemId);
  Fill({.unit = unit,
        .attributes = AttributesOf(unit),
        .source = material ? material->GetDesc : "",
        .freeFightPlaces = data.GetFightingLingQiID() == 0 ? 1 : 0,
        .canAnotherLevelUp = data.CheckLingQiCanLvUp(),
        .activate = [lingQiId] { Ask(net::CSActivateLingQiReq{lingQiId}); },
        .levelUp = [lingQiId] { Ask(net::CSLingQiUpLvReq{lingQiId}); },
        .fight = [lingQiId] { Ask(net::CSWearLingQiReq{lingQiId}); },
        .rest = [lingQiId] { Ask(net::CSUnWearLingQiReq{lingQiId}); }});
}

}  // namespace TzGame
