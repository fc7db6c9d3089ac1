/*
 * Fills a cell of the item shop from either a stock offer or a quick-buy entry. Both ways share
 * ShowGoods for the reward, name and price, and end in Sell, which sets the sold-out look and the
 * click. A purchase is not made here: the click raises an IShopUI event that opens the dialog for
 * it.
 */
#include "GameLogic/shop/store/ShopUIItem.h"

#include "GameBase/BaseConfigInfo.h"
#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/config/ItemConfigDataMgr.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/shop/store/GoodsAward.h"
#include "GameLogic/shop/store/StockPrice.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/ShopTexts.h"

namespace TzGame {

void ShopUIItem::UpdateUI(const net::CSOneShopItemData& offer, int shopIndex) {
  ShowGoods(offer.ItemID, offer.ItemCount, offer.CurrencyType, StockPrice(offer));
  ShowDiscount(offer.Discount);
  ShowTimeOf(offer);
  m_imgbkg.sprite(offer.IsSpecial == 1 ? "ty_img_kapian02" : "ty_img_kapian");
  m_goZhenXi.show(offer.IsRare == 1);
  // The offer is copied, so the click passes on the very data that the cell was filled with.
  Sell(offer.IsBuy == 1, [offer, shopIndex] { IShopUI::ShowShopBuyGoodsUI(offer, shopIndex); });
}

// A page shows one kind only, so the marks of the other stay hidden as the template has them.
void ShopUIItem::UpdateQuickUI(const QuickBuyItemData& entry) {
  ShowGoods(entry.m_itemID, 1, entry.m_currencyType, entry.m_currencyNum);
  m_goCanBuy.show(entry.m_limitCnt != 0);
  // Out of the whole limit, GetCanBuyCnt gives the part that is left; a limit of 0 hides this
  // counter.
  m_textCanBuy.text(Tr(TextDefine::ID_LABEL_SHOP_LEFT_CNT, entry.GetCanBuyCnt(entry.m_limitCnt)));
  // The limit travels on to ShopBuyNewGoodsUI, where 0 lets the player choose up to what he can
  // pay.
  Sell(entry.GetCanBuyCnt(1) == 0,
       [entry] { IShopUI::ShowShopNewBuyGoddsUIById(static_cast<int>(entry.m_itemID), entry.m_limitCnt); });
}

void ShopUIItem::ShowGoods(uint32_t itemId, int count, ResDef::CurrencyType currency, int price) {
  m_itemReward->InitItem(GoodsAward(itemId, count));
  m_itemReward->ShowNum(AwardCountText(count));
  const ItemConfigData* item = ItemConfigDataMgr::Instance().GetItemConfig(itemId);
  m_textName.text(item != nullptr ? item->ItemName() : "");
  // The free mark and the price row exclude each other, so a price of 0 is not seen as a number.
  m_goFree.show(price == 0);
  m_hlayPrice.show(price != 0);
  m_imgCost.sprite(UICommonCfg::GetCurrencyIconName(currency));
  m_textCost.number(price);
}

void ShopUIItem::ShowDiscount(int tenths) {
  // For 8 tenths the TH area reads 80%, with the unit label hidden; elsewhere DiscountFigure
  // writes the figure and the label stays beside it.
  const bool isInPercent = BaseConfigInfo::LocalAreaType == LocalAreaType::TH;
  m_goDiscount.show(tenths != 0);
  m_textDiscount.text(isInPercent ? ToText(tenths * 10) + "%"
                                  : LocalizationManager::Instance().DiscountFigure(static_cast<float>(tenths)));
  m_textDiscountUnit.show(!isInPercent);
}

void ShopUIItem::ShowTimeOf(const net::CSOneShopItemData& offer) {
  // Both times must be set, and a bought offer shows no time.
  const bool isTimed = offer.RefreshTime != 0 && offer.DurationTime != 0 && offer.IsBuy != 1;
  // Widened so that the sum cannot overflow 32 bits. A start of 1000 and a duration of 600 end at
  // 1600, and from that second on the time is hidden.
  const int64_t endTime = int64_t{offer.RefreshTime} + offer.DurationTime;
  m_goBuyTime.show(isTimed && endTime > TimeUtil::GetServerSeconds());
  if (m_goBuyTime.shown())
    ShowCountdown(*this, m_textLastTime, endTime, {.onEnd = [this] { m_goBuyTime.show(false); }});
}

// Sets each mark for both states, so that a cell filled again does not keep the look of its former
// goods.
void ShopUIItem::Sell(bool isSoldOut, const Delegate<void()>& openPurchase) {
  m_imgbkg.grey(isSoldOut);
  m_goSoldout.show(isSoldOut);
  // A sold-out cell still takes the click, to say why nothing opens.
  click([isSoldOut, openPurchase] { isSoldOut ? Tip(TextDefine::ID_TIPS_SHOP_GOODS_SOLDOUT) : openPurchase(); });
}

}  // namespace TzGame
