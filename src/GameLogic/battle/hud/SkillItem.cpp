/*
 * Fills a cell either from a library entry or from the merchant's goods. For an entry,
 * LibrarySkillLook supplies texts and sprites, and a long press can be set up that raises the
 * events to open and close the tip. For goods, the item's row supplies the look, and the price
 * turns red when the role cannot pay it. SetHasBuy has to follow RefrashData, which would
 * otherwise paint the item's quality over the grey frame.
 */
#include "GameLogic/battle/hud/SkillItem.h"

#include "GameLogic/battle/hud/LibrarySkillLook.h"
#include "GameLogic/battle/hud/SkillConfigMgr.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/config/ItemConfigDataMgr.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/ui/UISpriteHelper.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/ItemAttributeData.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Missing.h"

namespace TzGame {

void SkillItem::RefreshData(int librarySkillId, const Parts& shown) {
  const auto* entry = SkillConfigMgr::Instance().GetRandomSkillLibraryConfigById(librarySkillId);
  Show(entry && entry->IsShowInSkillUI);
  // Nothing has been changed yet, so a hidden cell keeps the id and look of its last entry.
  if (!Visible()) return;

  m_curLibrarySkillId = librarySkillId;
  const LibrarySkillLook look = LibrarySkillLook::Of(*entry);
  UISpriteHelper::SetSprite(m_imgIcon, look.icon);
  UISpriteHelper::SetSprite(m_imgQuality, look.frame);
  m_imgQuality.show(shown.quality);
  m_textName.text(look.name);
  m_textName.show(shown.name);
  m_textNum.text(Format("X{0}", look.rewardCount.value_or(0)));
  m_textNum.show(look.rewardCount.has_value());

  if (!shown.tip) return;
  m_hasTip = true;
  // The handler reads m_curLibrarySkillId when it is called, so it explains the entry that the
  // cell was given last.
  SetLongPressAction(Param(ResDef::FuncIdDef::ShowSkillTipGap), Bind<&SkillItem::OnLongPress>(this));
}

void SkillItem::OnLongPress(bool pressed) const {
  pressed ? IBattleUI::ShowSkillTipUI(m_curLibrarySkillId) : IBattleUI::CloseSkillTipUI();
}

void SkillItem::OnDestroy() {
  // A cell that goes away while held may never see the release, and its tip would stay open. One
  // that never had a tip must not close that of another cell.
  if (m_hasTip) IBattleUI::CloseSkillTipUI();
}

void SkillItem::SetIconGray(bool gray) {
  m_imgIcon.grey(gray);
  m_imgQuality.grey(gray);
}

void SkillItem::RefrashData(const ResDef::ItemAttributeData& goods) {
  const ItemConfigData* item = ItemConfigDataMgr::Instance().GetItemConfig(goods.GoodID);
  Show(item != nullptr);
  // The cell is hidden by now, and the role and shop are not asked about goods without an item.
  if (item == nullptr) return ReportMissing(Missing::Row, Format("item {0}", goods.GoodID));

  m_imgIcon.sprite(item->IconName());
  m_imgQuality.sprite(UICommonCfg::GetItemQualityImgName(item->Quality()));
  m_textName.text(item->ItemName());
  m_textNum.text(Format("X{0}", goods.GoodNum));
  m_textNum.show(true);

  const bool isAffordable = CurrentRole()->CheckCurrencyEnough(goods.CurrencyType, goods.CurrencyNum);
  m_textCost.text(Format("X{0}", goods.CurrencyNum));
  m_textCost.color(Color::FromRgb(isAffordable ? 0xffffff : 0xff5a48));
  m_imgCost.sprite(UICommonCfg::GetCurrencyIconName(goods.CurrencyType));
  m_goPrice.show(true);
}

void SkillItem::SetHasBuy(int index) {
  const bool isBought = ShopDataMgr::Instance().CheckHasBuyByIndex(index);
  m_imgHasBuy.show(isBought);
  // Nothing here brings the coloured frame back; that takes another RefrashData.
  if (isBought) m_imgQuality.sprite("quality_gray");
}

}  // namespace TzGame
