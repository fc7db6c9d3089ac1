/*
 * Puts a finished ItemTipsView on the widgets; nothing about the item is worked out here. Draw
 * fills the head through DrawTop, then the body sections in turn, with the suit left to DrawSuit,
 * and measures last, once all texts are set. The visibility of every section is set on each call,
 * so the same panel can be drawn again for another item without leftovers.
 */
#include "GameLogic/common/items/ItemTipsPanel.h"

#include "Engine/Ui/Layout.h"
#include "GameBase/services/DUIUitl.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/names/UICommonCfg.h"

namespace TzGame {

void ItemTipsPanel::Draw(const ItemTipsView& view, float tallestBody) {
  DrawTop(view);
  m_goWeaCharacter.show(!view.character.empty());
  m_textWeaCharacter.text(view.character);

  m_goBasePro.show(!view.baseAttrs.empty());
  m_textReforge.show(view.isReforged);
  m_baseProList.fill(*this, m_goBasePro, view.baseAttrs, &EquipProTipItem::Init);
  m_goAddPro.show(!view.extraAttrs.empty());
  m_addProList.fill(*this, m_goAddPro, view.extraAttrs, &EquipProTipItem::Init, m_itemExtra);

  m_goStonePro.show(!view.stones.empty());
  m_stoneProList.fill(*this, m_tfStonePro, view.stones, [](EquipProStoneItem& cell, const ItemTipsView::Stone& stone) {
    // A stone without an icon is an open hole with nothing in it, which the cell draws through its
    // Init without arguments.
    stone.icon.empty() ? cell.Init() : cell.Init(stone.attrName, stone.value, stone.icon, stone.quality);
  });
  DrawSuit(view.suit);

  m_textGoodDes.show(!view.description.empty());
  m_textGoodDes.text(view.description);
  m_goDes.show(!view.contents.empty());
  const auto fillContent = [](EquipDesItem& row, const ItemTipsView::Content& content) {
    row.m_imgIcon.sprite(content.icon);
    row.Init(content.name, content.count);
    row.SetColor(UICommonCfg::GetQualityColor(content.quality));
  };
  m_desItemList.fill(*this, m_goDes, view.contents, fillContent, m_itemContent);

  // The rebuild must come before the fit: until the texts have wrapped, the height of the content
  // that FitToContent measures is not final.
  Layout::Rebuild(*transform());  // texts wrap at the panel's width
  FitToContent(m_scrollBody, tallestBody);
}

void ItemTipsPanel::DrawTop(const ItemTipsView& view) {
  m_imgTopBg.sprite(UICommonCfg::GetEquipTipQualityImgName(view.quality));
  m_textEquipName.text(view.name);
  DUIUitl::SetGradientColor(m_textEquipName.rect(),
                            {.colorTop = UICommonCfg::GetQualityColor(view.quality, ColorEnd::Top),
                             .colorBottom = UICommonCfg::GetQualityColor(view.quality, ColorEnd::Bottom),
                             .colorLeft = Color::White(),
                             .colorRight = Color::White()});
  // There are three fixed text fields, but a view may carry fewer facts. The fields left over are
  // emptied, or they would keep the words of the item drawn before.
  size_t index = 0;
  for (const TextHandle& fact : {m_textFact1, m_textFact2, m_textFact3}) {
    fact.text(index < view.facts.size() ? view.facts[index] : "");
    ++index;
  }
  m_goPower.show(view.power.has_value());
  m_textSuitPower.number(view.power.value_or(0));
  m_goCount.show(view.count.has_value());
  m_textGoodNum.number(view.count.value_or(0));
}

void ItemTipsPanel::DrawSuit(const std::optional<ItemTipsView::Suit>& suit) {
  m_goSuitPro.show(suit.has_value());
  // Without a suit the section is hidden already, and there is nothing to dereference below.
  if (!suit) return;
  m_itemSuitHead.m_textTitle.text(suit->name);
  m_textActiveSuitCnt.show(!suit->wornCount.empty());
  m_textActiveSuitCnt.text(suit->wornCount);
  m_suitProList.fill(
      *this, m_goSuitPro, suit->bonuses,
      [](EquipProSuitItem& row, const ItemTipsView::SuitBonus& bonus) { row.Init(bonus.text, bonus.isActive); });
}

}  // namespace TzGame
