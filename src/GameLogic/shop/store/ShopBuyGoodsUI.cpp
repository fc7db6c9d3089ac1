/*
 * Fills the purchase dialogs and sends the request that fits the kind of goods. Each InitUI shows
 * goods and price through GoodsOnSale, then sets the buy button to act on copies of the same
 * values. Offers from a stock also leave a check in m_isStillOffered, which the listeners of
 * OnCreate run when stock data changes, closing the dialog if the offer is gone or its price
 * differs. Quick purchases have no such check and go through QuickBuyAndClose.
 */
#include "GameLogic/shop/store/ShopBuyGoodsUI.h"

#include <algorithm>

#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/config/ItemConfigDataMgr.h"
#include "GameLogic/events/IMysteryShopUI.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameLogic/shop/mystery/MysteryShopDataMgr.h"
#include "GameLogic/shop/mystery/MysteryShopNetMgr.h"
#include "GameLogic/shop/store/GoodsAward.h"
#include "GameLogic/shop/store/StockPrice.h"
#include "GameLogic/shop/use/CountChooser.h"

namespace TzGame {
namespace {

// The id and count come by value, worked out before the window closes, so the request needs
// nothing from it afterwards.
void QuickBuyAndClose(UIWindow& window, uint32_t itemId, uint32_t count) {
  window.Close();
  ShopNetMsgMgr::Instance().QuickBuyReq(itemId, count);
}

// One at least, so that he learns what he lacks.
uint32_t MostThatHeCanPay(const QuickBuyItemData& entry) {
  const int64_t money = CurrentRole() ? CurrentRole()->GetMoney(entry.m_currencyType) : 0;
  // A price of 0 counts as 1, which avoids a division by zero. With 250 in hand and a price of 60
  // the result is 4, with 50 it is 1.
  return static_cast<uint32_t>(std::clamp<int64_t>(money / std::max(1, entry.m_currencyNum), 1, INT32_MAX));
}

}  // namespace

void GoodsOnSale::ShowGoods(uint32_t itemId, int64_t count) {
  m_itemReward.as<RewardCell>().Fill(GoodsAward(itemId, count));
  const ItemConfigData* item = ItemConfigDataMgr::Instance().GetItemConfig(itemId);
  m_textName.text(item != nullptr ? item->ItemName() : "");
  m_textDesc.text(item != nullptr ? item->Desc() : "");
  // Hidden by default; the overload for mystery goods shows it again after this call.
  m_hlayOriginalCost.show(false);
}

void GoodsOnSale::ShowPrice(ResDef::CurrencyType currency, int64_t price) {
  for (const ImageHandle& icon : {m_imgCost, m_imgOriginalCost})
    icon.sprite(UICommonCfg::GetCurrencyIconName(currency));
  m_textCost.number(price);
}

void ShopBuyGoodsUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  const auto check = [this] {
    // An empty delegate means that there is nothing to compare, and the dialog stays.
    if (m_isStillOffered && !m_isStillOffered()) Close();
  };
  AddUIEvent(IShopLogicEvent::OnShopMysticalItemChange, check);
  AddUIEvent(IMysteryShopUI::UpdateMysteryShopData, check);
}

void ShopBuyGoodsUI::InitUI(const net::CSOneShopItemData& offer, uint32_t shopIndex) {
  m_itemGoods->ShowGoods(offer.ItemID, offer.ItemCount);
  m_itemGoods->ShowPrice(offer.CurrencyType, StockPrice(offer));
  // The copy keeps the price as it was shown, to be held against the current entry with the same
  // ShopID.
  m_isStillOffered = [offer] {
    const net::CSOneShopItemData* now = ShopDataMgr::Instance().GetShopItemDataByShopId(offer.ShopID);
    return now != nullptr && StockPrice(*now) == StockPrice(offer);
  };
  m_btnBuy.click([this, offer, shopIndex] {
    // Lack of money, or a fashion item already at its highest star, ends the click here with the
    // dialog still open.
    if (!Cost::Money(offer.CurrencyType, StockPrice(offer)).Check()) return;
    if (CurrentRole() && CurrentRole()->FashionData().IsMaxStarByItemId(offer.ItemID, ShowTip::Yes)) return;
    ShopNetMsgMgr::Instance().BuyShopItemReq(static_cast<int>(offer.ShopID), shopIndex);
    Close();
  });
}

void ShopBuyGoodsUI::InitUI(const QuickBuyItemData& entry, uint32_t wanted) {
  // This one count is shown, priced and sent, so the three cannot differ.
  const uint32_t count = entry.GetCanBuyCnt(wanted);
  m_itemGoods->ShowGoods(entry.m_itemID, count);
  // Widened before the multiplication, so that a large count does not overflow 32 bits.
  m_itemGoods->ShowPrice(entry.m_currencyType, int64_t{entry.m_currencyNum} * count);
  m_isStillOffered = {};
  m_btnBuy.click([this, itemId = entry.m_itemID, count] { QuickBuyAndClose(*this, itemId, count); });
}

void ShopBuyGoodsUI::InitUI(const net::CSMysteryShopActItemData& item, const net::CSMysteryShopActItemCfg& config) {
  m_itemGoods->ShowGoods(config.ItemID, config.ItemCnt);
  m_itemGoods->ShowPrice(config.CurrencyType, item.Price);
  m_isStillOffered = [item] {
    const net::CSMysteryShopActItemData* now = MysteryShopDataMgr::Instance().GetMysteryShopItem(item.ID);
    return now != nullptr && now->Price == item.Price;
  };
  // Must follow ShowGoods, which hides this row.
  m_itemGoods.m_hlayOriginalCost.show(true);
  m_itemGoods.m_textOriginalCost.number(config.TotalPrice);
  // The cost is worked out now, because item and config are references that the click must not
  // rely on.
  m_btnBuy.click([this, id = item.ID, cost = Cost::Money(config.CurrencyType, item.Price)] {
    if (!cost.Check()) return;
    MysteryShopNetMgr::Instance().MysteryShopActBuyItemReq(id);
    Close();
  });
}

void ShopBuyNewGoodsUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
}

void ShopBuyNewGoodsUI::InitUI(const QuickBuyItemData& entry, uint32_t limit) {
  // Either figure is only a wish: GetCanBuyCnt below has the last word on the most that can be
  // chosen.
  const uint32_t most = limit != 0 ? limit : MostThatHeCanPay(entry);
  m_itemGoods->ShowGoods(entry.m_itemID, 1);
  // The number on the reward would stay at 1 while the player changes the count, so it is hidden.
  m_itemGoods.m_itemReward.m_textNum.show(false);
  const auto showTotal = [this, entry] {
    m_itemGoods->ShowPrice(entry.m_currencyType, int64_t{entry.m_currencyNum} * m_itemCount->Count());
  };
  m_itemCount->Init({.most = entry.GetCanBuyCnt(most), .first = m_itemCount->Count(), .onChange = showTotal});
  // The count is read at the click, not when the dialog is filled, and passes through GetCanBuyCnt
  // once more.
  m_btnBuy.click([this, entry] { QuickBuyAndClose(*this, entry.m_itemID, entry.GetCanBuyCnt(m_itemCount->Count())); });
}

}  // namespace TzGame
