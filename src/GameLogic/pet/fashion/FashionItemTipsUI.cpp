/*
 * Draws the tips of an item as those of the costume that it activates. Init loads the goods, makes
 * a FashionInfo from the costume id alone, and shows its model or skin. It then takes the ordinary
 * description of the item and replaces the name, texts, attributes and suit with the costume's
 * before drawing. As that FashionInfo has no star, the attributes are those of the first star,
 * whatever the role owns.
 */
#include "GameLogic/pet/fashion/FashionItemTipsUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/names/JoinedWords.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/pet/fashion/FashionModel.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/FuncOpenConfig.h"
#include "GameProto/ResDef/FuncType.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/PetTexts.h"

namespace TzGame {
namespace {

// Leaves the model its room on the shortest screen.
constexpr float kTallestBody = 400;

// Unset entries are skipped, so the result can be shorter than the input, or empty. The prefix
// goes before the attribute's name.
std::vector<EquipProTipItemParam> LinesOf(std::span<const ResDef::ResAttrImpactData> impacts,
                                          const std::string& prefix = {}) {
  std::vector<EquipProTipItemParam> lines;
  for (const ResDef::ResAttrImpactData& impact : impacts) {
    if (!AttrHelper::IsSet(impact)) continue;
    lines.push_back({.m_proName = TwoWords(prefix, AttrHelper::NameOf(impact.DataType)),
                     .m_val = impact.Value,
                     .m_isGain = true,
                     .m_isPercent = AttrHelper::ShowsAsPercent(impact.DataType, impact.AddType),
                     .m_icon = AttrHelper::IconOf(impact.DataType)});
  }
  return lines;
}

// Names the other costumes of a bond in the colours of their quality. For a bond of 11, 12 and 13
// seen from 12, it gives 11 and 13 with one separator between them.
std::string PartnersIn(const ResDef::FashionYuanfenConfig& bond, uint32_t fashionId) {
  std::string names;
  for (const ResDef::FashionYuanfenDemandInfo& demand : bond.UpNeedDemand) {
    // The reference outlives the temporary FashionInfo, because the row belongs to the table or is
    // the shared empty one.
    const ResDef::FashionConfig& partner = FashionInfo(demand.FashionID).FashionConfig();
    // A costume without a row has an empty name and is dropped here, before a separator is added
    // for it.
    if (demand.FashionID == fashionId || partner.Name.empty()) continue;
    names += (names.empty() ? "" : Tr(TextDefine::ID_LABEL_FASHION_ITEM_TIP_UI_YUANFEN_SYMBOL)) +
             UICommonCfg::GetColorDesc(partner.Name, partner.Quality);
  }
  return names;
}

std::optional<ItemTipsView::Suit> BondsOf(uint32_t fashionId) {
  ItemTipsView::Suit bonds;
  if (const auto* function = Table<ResDef::FuncOpenConfig>().Get(ResDef::FuncType::FUNC_TYPE_FASHION_YUANFEN)) {
    bonds.name = function->FuncName;
  }
  for (const uint32_t id : ItemConfigMgr::Instance().GetContainFashionYuanFenList(fashionId)) {
    // The name and partners come from the row with key 1, whatever level the role has reached.
    const auto* bond = Table<ResDef::FashionYuanfenConfig>().Find(id, 1);
    if (bond == nullptr) continue;
    // The flag says whether the role has this bond at a level above 0; without a role it is false.
    bonds.bonuses.push_back(
        {Tr(TextDefine::ID_LABEL_FASHION_ITEM_TIP_UI_YUANFEN_TEXT, bond->Name, PartnersIn(*bond, fashionId)),
         CurrentRole() && CurrentRole()->FashionData().GetFashionYuanFenLv(id) > 0});
  }
  // Without bonds there is no section at all, rather than a title with nothing under it.
  if (bonds.bonuses.empty()) return std::nullopt;
  return bonds;
}

}  // namespace

void FashionItemTipsUI::Init(uint32_t itemId, uint32_t count) {
  HideModelsBeneath(*this);
  m_btnClose.click([this] { Close(); });
  GoodsInfo goods;
  goods.UpdateData(itemId, 0, count);
  // Has to come before the costume id is read from the same row.
  if (goods.GoodsCfg() == nullptr) return Close();

  const FashionInfo fashion(goods.GoodsCfg()->ActiveFashionID);
  // A skin without a worn piece doesn't close this window: the cell, already visible by then,
  // shows the item itself.
  if (!ShowFashion(fashion, m_itemStand.m_itemModel.as<ModelView>(), m_itemFrame.as<EquipItem>(), FashionPlace::Tips)) {
    m_itemFrame->RefreshData(goods);
  }
  ItemTipsView view = DescribeItem(goods);
  view.name = fashion.FashionConfig().Name;
  view.facts.resize(2);  // its type and quality; a costume asks for no level
  // The item's own text has to move here before the next line overwrites it with the costume's.
  view.character = view.description;
  view.description = fashion.FashionConfig().Description;
  view.baseAttrs = LinesOf(fashion.FashionUpQualityConfig().ImpactData);
  view.extraAttrs = LinesOf(fashion.FashionUpQualityConfig().InheritAttrList,
                            TwoWords(Tr(TextDefine::ID_LABEL_SPIRIT_INHERIT), Tr(TextDefine::ID_LABEL_SPIRIT_ROLE)));
  view.suit = BondsOf(fashion.FashionID());
  m_itemProperty.m_itemEquipTemp->Init(goods);
  m_itemProperty.m_itemEquipTemp->SetTextNumState(false);
  m_itemProperty->Draw(view, kTallestBody);
}

}  // namespace TzGame
