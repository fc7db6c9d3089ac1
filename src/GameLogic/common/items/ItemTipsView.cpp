/*
 * Works out what the tips say about an item, as plain data. The DescribeItem overloads choose the
 * path by the config that the item has. Both kinds of gear pass through DescribeGear, whose
 * template arguments name the tables for fixed bonuses and stones; the caller then adds name,
 * power and suit. Goods have a path of their own. A missing prefix, star or suit row gives a
 * neutral factor or an empty part. The current role is read for suit counts, owned counts and the
 * level colour, so a view has to be made again when these change.
 */
#include "GameLogic/common/items/ItemTipsView.h"

#include "GameLogic/app/QorMath.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/names/JoinedWords.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/rewards/BootyConfigMgr.h"
#include "GameLogic/common/rewards/BootyHelper.h"
#include "GameLogic/config/ItemConfigData.h"
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/equip/longhun/PlayerLongHunData.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameProto/ResDef/LongHunRows.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

using AttrRows = std::vector<EquipProTipItemParam>;

struct AttrLabel {
  std::string name;
  std::string icon;
};

AttrLabel LabelOf(int attrType) { return {AttrHelper::NameOf(attrType), AttrHelper::IconOf(attrType)}; }

// The difference travels with the row for the arrow to be chosen from, while the flag that would
// show it as a number stays off.
EquipProTipItemParam ComparedRow(AttrLabel label, float value, bool isPercent, float difference, bool differs) {
  return {.m_proName = std::move(label.name),
          .m_val = value,
          .m_changeVal = difference,
          .m_change = differs,
          .m_isPercent = isPercent,
          .m_isShowChangeVal = false,
          .m_autoSetArrowIcon = true,
          .m_icon = std::move(label.icon)};
}

template <class Piece>
float ValueAtLevel(const Piece& piece, const ResDef::ResAttrLvImpactData& impact, uint32_t level) {
  // The prefix raises only the starting value, not the growth per level. With Value 100,
  // LevelParam 0.2, LvAddValue 5 and level 10 the result is 100 * 1.2 + 5 * 10 = 170.
  const auto* prefix = piece.GetEquipPrefixParamConfig();
  return impact.Value * (1 + (prefix ? prefix->LevelParam : 0)) + impact.LvAddValue * static_cast<float>(level);
}

template <class Piece>
float StarFactor(const Piece& piece) {
  // A factor for the whole value: an AttrAddRate of 0.1 gives 1.1, and a piece without a star row
  // keeps 1.
  const auto* star = piece.GetEquipUpStarLvConfig();
  return 1 + (star ? star->AttrAddRate : 0);
}

template <class FixedRow>
float FixedBonus(const FixedRow* fixed, int attrType) {
  // Adds up all entries of the type, as a row may name it more than once. A null row gives 0, so
  // callers can pass the result of a lookup unchecked.
  float bonus = 0;
  for (size_t i = 0; fixed != nullptr && i < fixed->ImpactData.size(); ++i) {
    if (fixed->ImpactData[i].DataType == attrType) bonus += fixed->ImpactData[i].Value;
  }
  return bonus;
}

// A new piece is compared at the level that it could take over from the worn one.
template <class FixedRow, class Piece>
AttrRows BaseAttrsOf(const Piece& piece, const Piece* other) {
  // The fixed bonus depends on slot and level. It counts in the value shown, but is on neither
  // side of the comparison.
  const FixedRow* fixed = Table<FixedRow>().Find(piece.EquipPos(), piece.Level());
  AttrRows rows;
  const auto& impacts = piece.EquipCfg()->ImpactData;
  for (size_t i = 0; i < impacts.size(); ++i) {
    const ResDef::ResAttrLvImpactData& impact = impacts[i];
    if (!AttrHelper::IsSet(impact)) continue;
    // The star factor is applied when the row is built, so it raises the fixed bonus too: 170 from
    // the level plus 30 fixed, at a factor of 1.1, is shown as 220.
    const float own = ValueAtLevel(piece, impact, piece.Level()) + FixedBonus(fixed, impact.DataType);
    float difference = 0;
    if (other != nullptr && other->EquipCfg() != nullptr) {
      // Attributes are paired by their index, not by type, so the comparison relies on both
      // configs listing the same attributes in the same order.
      const float theirs = ValueAtLevel(*other, other->EquipCfg()->ImpactData[i], other->Level()) * StarFactor(*other);
      // The higher of the two levels is used for the new piece, and its stars are left out while
      // the worn one's count. A new piece of level 1 with Value 120 and growth 5, against a worn
      // one of level 10 that gives 170 * 1.1 = 187, is taken at level 10: 120 + 50 - 187 = -17.
      difference = ValueAtLevel(piece, impact, std::max(piece.Level(), other->Level())) - theirs;
    }
    rows.push_back(ComparedRow(LabelOf(impact.DataType), own * StarFactor(piece), AttrHelper::IsRate(impact.DataType),
                               difference, difference != 0));
  }
  return rows;
}

template <class Piece>
float RefinedValue(const Piece& piece, const net::CSExtraAttrEntry& entry) {
  // Extra attributes have a prefix parameter of their own, ReforgeParam, and neither level nor
  // stars change them: an AttrValue of 50 with 0.1 gives 55.
  const auto* prefix = piece.GetEquipPrefixParamConfig();
  return entry.AttrValue * (1 + (prefix ? prefix->ReforgeParam : 0));
}

template <class Piece>
EquipProTipItemParam ExtraAttrOf(const Piece& piece, const net::CSExtraAttrEntry& entry, const Piece* other) {
  const float value = RefinedValue(piece, entry);
  // If the other piece has no matching attribute, these stay as they are and the row is marked as
  // unchanged, not as a gain.
  float difference = 0;
  bool differs = false;
  for (size_t i = 0; other != nullptr && i < other->ExtraAttrData().ExtraAttrList.size(); ++i) {
    const net::CSExtraAttrEntry& theirs = other->ExtraAttrData().ExtraAttrList[i];
    // Two entries match by the same AttrID or by the same ZhaoShiID. The test for 0 keeps ordinary
    // attributes, which all have ZhaoShiID 0, from matching one another through it.
    if (theirs.AttrID != entry.AttrID && (entry.ZhaoShiID == 0 || theirs.ZhaoShiID != entry.ZhaoShiID)) continue;
    difference = value - RefinedValue(*other, theirs);
    differs = differs || difference != 0;
  }
  if (entry.ZhaoShiID == 0) {
    return ComparedRow(LabelOf(entry.AttrID), value, AttrHelper::IsRate(entry.AttrID), difference, differs);
  }
  // An entry with a ZhaoShiID takes its name and its percent flag from that config instead of from
  // the attribute type. Without a config row the name is empty and the value is a plain number.
  const ResDef::ZhaoShiAttrConfig* move = ItemConfigMgr::Instance().GetZhaoShiAttrConfig(entry.ZhaoShiID);
  return ComparedRow({move ? move->ZhaoShiName : "", "sk_swords"}, value, move && move->IsShowPercent == 1, difference,
                     differs);
}

template <class StoneRow>
std::optional<ItemTipsView::Stone> InlaidStone(uint32_t stoneId) {
  const ItemConfigMgr& items = ItemConfigMgr::Instance();
  const StoneRow* stone = Table<StoneRow>().Find(stoneId);
  // Only the first attribute of a stone is shown. An unknown id or an unset attribute gives no
  // stone at all.
  if (stone == nullptr || !AttrHelper::IsSet(stone->ImpactData[0])) return std::nullopt;
  return ItemTipsView::Stone{AttrHelper::NameOf(stone->ImpactData[0].DataType), stone->ImpactData[0].Value,
                             UICommonCfg::ItemCfgIconNameBySex(items.GetGoodsConfig(static_cast<int32_t>(stoneId))),
                             stone->Quality};
}

template <class StoneRow, class Piece>
std::vector<ItemTipsView::Stone> StonesOf(const Piece& piece) {
  std::vector<ItemTipsView::Stone> stones;
  const auto& holes = piece.EquipCfg()->OpenHoleList;
  for (size_t i = 0; i < holes.size(); ++i) {
    // A hole that never opens is passed over, but the index still advances, because it also finds
    // the stone of the same hole in EquipHoleStone.
    if (holes[i].OpenLevel <= 0) continue;
    // The list of stones can be shorter than that of the holes; an open hole beyond its end is
    // shown as empty.
    if (i >= piece.EquipHoleStone().size()) {
      stones.emplace_back();
    } else if (const auto stone = InlaidStone<StoneRow>(piece.EquipHoleStone()[i].StoneID)) {
      stones.push_back(*stone);
    }
  }
  return stones;
}

// A step is a count of pieces and an attribute.
template <class Steps, class IsPercent>
ItemTipsView::Suit SuitOf(std::string suitName, const Steps& steps, uint32_t worn, IsPercent isPercent) {
  ItemTipsView::Suit suit{.name = std::move(suitName)};
  int64_t fullCount = 0;
  for (const auto& [count, impact] : steps) {
    const int64_t pieces = count;
    // A step that asks for no pieces is not a real one and must not become a line.
    if (pieces < 1) continue;
    // The largest step stands for the full suit. With steps of 2, 4 and 6 and 4 pieces worn, the
    // first two are active and the count is given as 4 of 6.
    fullCount = std::max(fullCount, pieces);
    const std::string name = AttrHelper::NameOf(impact.DataType);
    // The plus sign joins a name to its value, so it is left out when the attribute has no name.
    const std::string label = Tr(TextDefine::ID_LABEL_HOME_CHAT_LINE, Tr(TextDefine::ID_LABEL_EQUIP_JIAN, pieces),
                                 name.empty() ? name : name + " +");
    const std::string value = AttrHelper::ValueText(impact.Value, isPercent(impact));
    const bool isActive = worn >= pieces;
    suit.bonuses.push_back(
        {isActive ? Tr(TextDefine::ID_LABEL_EQUIP_PRO_SUIT_RGB, label, value) : label + value, isActive});
  }
  // With nothing worn the text stays empty, and the panel hides the count.
  if (worn != 0) suit.wornCount = Tr(TextDefine::ID_LABEL_EQUIP_HAS_ACTIVE_SUIT_CNT_RGB, worn, fullCount);
  return suit;
}

// What the tips of every kind of gear have in common.
template <class FixedRow, class StoneRow, class Piece>
ItemTipsView DescribeGear(const Piece& piece, const Piece* other, const std::string& slotName, uint32_t wearLevel) {
  // EquipCfg is dereferenced here and in the helpers, so callers must have made sure that it is
  // not null, as both DescribeItem overloads do.
  const auto pinJie = static_cast<uint32_t>(piece.EquipCfg()->PinJie);
  ItemTipsView view;
  view.quality = piece.EquipQuality();
  view.facts = {Tr(TextDefine::ID_LABEL_EQUIP_PRO_PINJIE, UICommonCfg::GetEquipPinJieName(pinJie)),
                Tr(TextDefine::ID_LABEL_EQUIP_PRO_POS, slotName), LevelRequirementText(wearLevel)};
  view.baseAttrs = BaseAttrsOf<FixedRow>(piece, other);
  for (const net::CSExtraAttrEntry& entry : piece.ExtraAttrData().ExtraAttrList) {
    // Entries without an attribute or with no positive value are blanks of the list and get no
    // row.
    if (entry.AttrID != 0 && entry.AttrValue > 0) view.extraAttrs.push_back(ExtraAttrOf(piece, entry, other));
  }
  view.stones = StonesOf<StoneRow>(piece);
  return view;
}

ItemTipsView DescribePiece(const GoodsInfo& piece, const GoodsInfo* other, std::optional<uint32_t> othersSuitPieces) {
  const ResDef::EquipConfig& config = *piece.EquipCfg();
  const ResDef::EquipPrefixParamConfig* prefix = piece.GetEquipPrefixParamConfig();
  ItemTipsView view = DescribeGear<ResDef::EquipLvFixAttrConfig, ResDef::StoneConfig>(
      piece, other, UICommonCfg::GetEquipPosName(piece.EquipPos()), piece.ConfigData()->WearMinLv());
  view.name = prefix && !prefix->PrefixName.empty() ? TitledName(prefix->PrefixName, config.Name) : config.Name;
  view.power = CurrentRole() ? QorMath::FloorToInt(PlayerEquipData::GetFightByGoodsInfo(&piece, 0)) : 0;
  if (piece.EquipPos() == ResDef::EquipPosDefine::EquipWeapon) view.character = config.TendencyDescription;
  view.isReforged = piece.ReforgeReturnQiHun() > 0;
  // The role is needed even for another player's piece: the argument of value_or is evaluated
  // whether or not a number was passed in.
  if (const ResDef::EquipSuitConfig* suit = piece.GetEquipSuitConfig(); suit && CurrentRole()) {
    const uint32_t worn = othersSuitPieces.value_or(CurrentRole()->EquipData().GetEquippedSuitNum(&piece));
    view.suit = SuitOf(suit->SuitName, suit->SuitActiveList, worn,
                       [](const auto& impact) { return AttrHelper::IsRate(impact.DataType); });
  }
  return view;
}

AttrRows AttrsOfStone(std::span<const ResDef::ResAttrImpactData> impacts) {
  AttrRows rows;
  for (const ResDef::ResAttrImpactData& impact : impacts) {
    // Unset entries are skipped. A stone is not compared with another, so the change fields keep
    // their defaults.
    if (!AttrHelper::IsSet(impact)) continue;
    rows.push_back({.m_proName = AttrHelper::NameOf(impact.DataType),
                    .m_val = impact.Value,
                    .m_isPercent = AttrHelper::IsRate(impact.DataType),
                    .m_icon = AttrHelper::IconOf(impact.DataType)});
  }
  return rows;
}

std::vector<ItemTipsView::Content> ContentsOfPackage(int bootyId) {
  std::vector<ItemTipsView::Content> contents;
  for (const ResDef::BootyConfig* row : BootyConfigMgr::Instance().GetBootyConfigByBootyID(bootyId)) {
    const BootyBaseShowData reward = BootyHelper::GetBaseShowData(*row);
    contents.push_back({reward.Icon, reward.ItemName, Format("X{0}", row->ItemCnt), reward.Quality});
  }
  return contents;
}

ItemTipsView DescribeGoods(const GoodsInfo& item) {
  const ResDef::GoodsConfig& goods = *item.GoodsCfg();
  ItemTipsView view;
  view.name = goods.Name;
  view.quality = goods.Quality;
  view.facts = {Tr(TextDefine::ID_LABEL_EQUIP_PRO_TYPE,
                   UICommonCfg::GetGoodTypeName(static_cast<ResDef::GoodsTypeDefine>(goods.ItemType))),
                Tr(TextDefine::ID_LABEL_EQUIP_PRO_QUALITY, UICommonCfg::GetEquipQualityName(view.quality)),
                LevelRequirementText(item.ConfigData()->WearMinLv())};
  // An item that carries no number of its own, such as one shown only as a sample, tells how many
  // the role has of it.
  view.count = item.ItemNum() != 0 ? item.ItemNum() : ActorHelper::GetItemNum(goods.ItemID);
  view.description = goods.FuncDesc;

  // The first kind that matches decides: a stone lists its attributes, and only what is in neither
  // stone table is looked at as a package.
  if (const ResDef::StoneConfig* stone = ItemConfigMgr::Instance().GetStoneCfg(goods.ItemID)) {
    view.baseAttrs = AttrsOfStone(stone->ImpactData);
  } else if (const auto* dragonStone = Table<ResDef::LongHunStoneConfig>().Find(goods.ItemID)) {
    view.baseAttrs = AttrsOfStone(dragonStone->ImpactData);
  } else if (ResDef::GoodsFuncType::GOODS_FUNCTYPE_ITEM_PACKAGE == goods.Func.FuncValue) {
    view.contents = ContentsOfPackage(goods.Func.ArrFuncParam[0]);
    // The hint to choose replaces the description only when there are contents to list; otherwise
    // the text from the config remains.
    if (!view.contents.empty()) view.description = Tr(TextDefine::ID_LABEL_CHOOSE_BOX_CHOOSE_SUB_ITEM);
  }
  return view;
}

}  // namespace

ItemTipsView DescribeItem(const GoodsInfo& item, const GoodsInfo* comparedWith,
                          std::optional<uint32_t> othersSuitPieces) {
  // The equipment config is asked for first. An item with neither config gives an empty view.
  if (item.EquipCfg() != nullptr) return DescribePiece(item, comparedWith, othersSuitPieces);
  return item.GoodsCfg() != nullptr ? DescribeGoods(item) : ItemTipsView();
}

ItemTipsView DescribeItem(const LongHunInfo& piece, const LongHunInfo* comparedWith) {
  if (piece.EquipCfg() == nullptr) return {};
  ItemTipsView view = DescribeGear<ResDef::LongHunEquipLvFixAttrConfig, ResDef::LongHunStoneConfig>(
      piece, comparedWith, UICommonCfg::GetLongHunEquipPosName(piece.EquipPos()), piece.WearMinLv());
  view.name = piece.FullName();
  view.power = QorMath::FloorToInt(PlayerLongHunData::GetFightByInfo(piece));
  view.isReforged = piece.ReforgeReturnLongShi() > 0;
  if (const auto* suit = piece.GetEquipMingKeSuitConfig(); suit && CurrentRole()) {
    // Unlike the suits of ordinary equipment, whether a bonus is a percentage depends here on its
    // AddType as well as on its type.
    view.suit = SuitOf(TitledName(suit->PrefixName, suit->SuitName), suit->MingKeSuitActiveCondList,
                       CurrentRole()->LongHunData().GetEquippedSuitNum(piece),
                       [](const auto& impact) { return AttrHelper::ShowsAsPercent(impact.DataType, impact.AddType); });
  }
  return view;
}

std::string LevelRequirementText(uint32_t level) {
  std::string text = Tr(TextDefine::ID_LABEL_EQUIP_LEVEL, level);
  // Without a role the level counts as 1, so any higher requirement is red. A role exactly at the
  // level meets it.
  const uint32_t roleLevel = CurrentRole() ? CurrentRole()->Level() : 1;
  if (roleLevel < level) text = Tr(TextDefine::ID_LABEL_CHOOSE_BOX_DES_COLOR, "ff4040", text);
  // Wrapped last, so that the colour covers only the level and not the words around it.
  return Tr(TextDefine::ID_LABEL_EQUIP_SUIT_CONDITION, text);
}

}  // namespace TzGame
