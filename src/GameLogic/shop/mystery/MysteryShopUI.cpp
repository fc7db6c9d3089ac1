/*
 * Shows the mystery shop in one of two states, chosen by the stored discount: the offer to draw
 * while it is 0, the goods afterwards. The draw's answer travels through MysteryShopNetMgr and
 * MysteryShopDataMgr and comes back as an event, which opens the tip window. Only when that window
 * is destroyed does its callback run Fill and switch this window over. Other changes of the data
 * fill it directly.
 */
#include "GameLogic/shop/mystery/MysteryShopUI.h"

#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/common/currency/CurrencyDisplayBlock.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IMysteryShopUI.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/shop/mystery/MysteryShopDataMgr.h"
#include "GameLogic/shop/mystery/MysteryShopNetMgr.h"
#include "GameLogic/shop/store/GoodsAward.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/ShopTexts.h"

namespace TzGame {
namespace {

// Hundredths become tenths, so 85 is passed on as 8.5; how the figure is then written is left to
// LocalizationManager.
std::string DiscountFigure(float hundredths) { return LocalizationManager::Instance().DiscountFigure(hundredths / 10); }

}  // namespace

void MysteryShopUIItem::Refresh(const net::CSMysteryShopActItemData& item) {
  const net::CSMysteryShopActItemCfg* config = MysteryShopDataMgr::Instance().GetMysteryShopItemCfg(item.ID);
  // Name, icon, frame and full price come from the configuration, so without a row the cell is
  // left as it was.
  if (config == nullptr) return;
  const bool isExclusive = static_cast<MysteryGoodsType>(config->ItemType) == MysteryGoodsType::Exclusive;
  const bool isSoldOut = item.LeftItemCnt < 1;
  m_itemReward.as<RewardCell>().Fill(GoodsAward(config->ItemID, config->ItemCnt));
  m_textName.text(config->ItemName);
  m_imgbkg.sprite(isExclusive ? "sjsd_frame_zs" : "sjsd_frame_tj");
  for (const ImageHandle& icon : {m_imgOriginalCost, m_imgCost}) {
    icon.sprite(UICommonCfg::GetCurrencyIconName(config->CurrencyType));
  }
  m_textOriginalCost.number(config->TotalPrice);
  m_textCost.number(item.Price);
  m_imgbkg.grey(isSoldOut);
  m_goSoldout.show(isSoldOut);
  // The item is captured as a copy, because it belongs to a temporary list that is gone once Fill
  // returns. A sold-out item stays visible in grey, and tapping it does nothing.
  click([item, isSoldOut] {
    if (!isSoldOut) IShopUI::ShowShopBuyGoodsUIByData(item);
  });
}

void MysteryShopUI::OnCreate() {
  ShowHelp(TextDefine::ID_LABEL_MYSTERY_SHOP_HELP_CONTENT);
  ShowCurrencies({TopDisplayItemType::TOP_DIS_ITEM_TYPE_GOLD, TopDisplayItemType::TOP_DIS_ITEM_TYPE_DIAMOND});
  m_itemBanner->CountDown(ResDef::ActivityType::ACTIVITY_TYPE_MYSTERY_SHOP_ACT,
                          {.running = TextDefine::ID_LABEL_SEVEN_DAY_LEFT_TIME_TEXT});
  m_btnExtractDiscount.click([] { MysteryShopNetMgr::Instance().MysteryShopActLotteryReq(); });
  AddUIEvent(IMysteryShopUI::UpdateMysteryShopDiscount, [this](float discount) {
    // Fill is handed over as the tip's closing callback instead of being called here, so the goods
    // don't appear behind the announcement before the player has read it.
    IMysteryShopUI::ShowMysteryShopTipUI(discount, Bind<&MysteryShopUI::Fill>(this));
  });
  live([this] { Fill(); }, IMysteryShopUI::UpdateMysteryShopData);
}

void MysteryShopUI::Fill() {
  const MysteryShopDataMgr& shop = MysteryShopDataMgr::Instance();
  // Exactly one of the two panels shows: the draw at 0, the goods at any other value, such as 85.
  m_goDisCountUITip.show(shop.Discount() == 0);
  m_goChooseDisCountUI.show(shop.Discount() > 0);
  m_textDiscount.text(Tr(TextDefine::ID_LABEL_MYSTERY_SHOP_TIP, DiscountFigure(static_cast<float>(shop.Discount()))));
  m_special.fill(*this, m_gridSpecial, shop.GetMysteryShopActItemDataByType(MysteryGoodsType::Special),
                 &MysteryShopUIItem::Refresh);
  m_exclusive.fill(*this, m_gridExclusive, shop.GetMysteryShopActItemDataByType(MysteryGoodsType::Exclusive),
                   &MysteryShopUIItem::Refresh);
}

void MysteryShopTipUI::Init(float discount, const Delegate<void()>& onClose) {
  m_onClose = onClose;
  m_textDiscount.text(DiscountFigure(discount));
  m_textTip.text(Tr(TextDefine::ID_LABEL_MYSTERY_SHOP_TIP_TITLE, DiscountFigure(discount)));
  // Both buttons merely close the window; the callback runs from OnDestroy, so calling it here too
  // would run it twice.
  m_btnClose.click([this] { Close(); });
  m_btnConfirm.click([this] { Close(); });
}

}  // namespace TzGame
