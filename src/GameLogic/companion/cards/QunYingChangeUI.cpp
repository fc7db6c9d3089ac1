/*
 * Runs the card shop: it asks for the goods, lists them with price and stock, and sends purchases
 * and restocks to the server. OnCreate subscribes to the shop event first and then asks, and each
 * matching answer goes to Refresh, which fills the rows, the countdown and the restock price. Buy
 * and Restock check the currency and send a request without changing the goods themselves; these
 * change with the next answer. Changes of chips or held cards redraw the rows without a new query.
 */
#include "GameLogic/companion/cards/QunYingChangeUI.h"

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/companion/cards/CardConfigMgr.h"
#include "GameLogic/companion/cards/CardItem.h"
#include "GameLogic/companion/cards/QunYingDataMgr.h"
#include "GameLogic/events/IQunYingLuUI.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/shop/goods/ShopConfigMgr.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameLogic/ui/ConfirmParams.h"
#include "GameProto/net/ExchangeShopType.h"
#include "GameProto/texts/CompanionTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

constexpr auto kCardShop = static_cast<uint8_t>(net::ExchangeShopType::EXCHANGE_SHOP_CARD);

// The next restock by itself, at a time of the day or else at midnight.
int64_t RestockTime(const net::CSQueryExchangeShopRes& shop) {
  // Both values count seconds from the server's midnight, so their difference is the time left: at
  // second 79200 with a RefreshTime of 0, 86400 - 79200 leaves 7200 seconds.
  const int64_t secondOfDay = shop.RefreshTime != 0 ? shop.RefreshTime : int64_t{TimeUtil::kSecondsPerDay};
  return TimeUtil::GetServerSeconds() + secondOfDay - TimeUtil::GetServerTodaySeconds();
}

}  // namespace

void QunYingChangeItem::SetValue(const net::CSExchangeShopItemData& good) {
  const ResDef::CardConfig* card = CardConfigMgr::Instance().GetCardCfgById(good.ItemID);
  if (card == nullptr) return;
  // Sold out once the bought count reaches the item's limit: with a limit of 3, a BuyCnt of 2
  // still sells and 3 does not.
  const bool isSoldOut = good.BuyCnt >= ShopConfigMgr::Instance().GetExchangeShopItemLimitCnt(good.ExchangeShopItemNO);
  m_itemCard->SetIcon(*card);
  m_itemCard->SetNameUnActive();
  m_textItemName.text(UICommonCfg::GetColorDesc(Format("{0} X{1}", card->CardName, good.ItemCnt), card->Quality));
  m_imgCostIcon.sprite(UICommonCfg::GetCurrencyIconName(good.CurrencyType));
  m_textCostNum.number(good.CurrencyCount);
  m_goCost.show(!isSoldOut);
  m_goDone.show(isSoldOut);
  m_itemCard.grey(isSoldOut);
  // The mark depends on the copies held, which is why OnCreate refreshes the rows on card updates
  // too.
  m_goNeedQuick.show(!isSoldOut && QunYingDataMgr::Instance().IsNeedCardById(good.ItemID));
  // Copies the good, since a tap may come after the referenced data is gone.
  click([this, good, isSoldOut] {
    if (!isSoldOut) Buy(good);
  });
}

void QunYingChangeItem::Buy(const net::CSExchangeShopItemData& good) {
  if (!ActorHelper::CheckCurrencyEnough(good.CurrencyType, good.CurrencyCount, ShowTip::Yes)) return;
  AskToConfirm(*this, Tr(TextDefine::ID_LABEL_QYL_CARD_TIP),
               Tr(TextDefine::ID_LABEL_QYL_CARD_EXCHANGE_TIP, good.CurrencyCount,
                  UICommonCfg::GetCurrencyName(good.CurrencyType)),
               [number = good.ExchangeShopItemNO] { ShopNetMsgMgr::Instance().ExchangeShopBuyReq(number, kCardShop); },
               {.skipTag = "QunYingChange"});
}

void QunYingChangeUI::OnCreate() {
  m_btnRefresh.click([this] { Restock(); });
  // The event can carry another shop, whose goods must not fill this list.
  AddUIEvent(IShopLogicEvent::OnExchangeShopChange, [this](const net::CSQueryExchangeShopRes& shop) {
    if (shop.Type == kCardShop) Refresh(shop);
  });
  live(
      [this] {
        m_textCurSuipian.number(QunYingDataMgr::Instance().CardChipNum());
        m_goods.refresh();
      },
      IQunYingLuUI::RefreshCardChip, IQunYingLuUI::UpdateQunYingBagUI);
  const auto askForGoods = [] { ShopNetMsgMgr::Instance().QueryExchangeShopReq(kCardShop); };
  OnNewDay(*this, askForGoods);
  askForGoods();
}

void QunYingChangeUI::Refresh(const net::CSQueryExchangeShopRes& shop) {
  const auto& sent = shop.ExchangeShopData.AllItemData.ExchangeShopItemData;
  std::vector<net::CSExchangeShopItemData> goods(sent.begin(), sent.end());
  // Goods without a card row are dropped here, because SetValue would return early and leave their
  // cell unfilled.
  std::erase_if(goods, [](const net::CSExchangeShopItemData& good) {
    return CardConfigMgr::Instance().GetCardCfgById(good.ItemID) == nullptr;
  });
  m_goods.fill(*this, m_scrollGoods, goods, &QunYingChangeItem::SetValue);
  ShowCountdown(*this, m_textNextRefreshTime, RestockTime(shop), {.format = [](int secondsLeft) {
    return TimeUtil::GetFormatTime(secondsLeft, FormatTimeType::DayToHourMinSecType, " : ");
  }});
  // The price depends on the reported number of refreshes, so it is looked up anew with each
  // answer. No row gives null, which makes Restock do nothing.
  m_restockCost = ShopConfigMgr::Instance().GetExchangeShopRefrshCfg(kCardShop, shop.ExchangeShopData.RefreshCount);
  if (m_restockCost == nullptr) return;
  m_imgRefreshCost.sprite(UICommonCfg::GetCurrencyIconName(m_restockCost->CurrencyType));
  m_textRefreshCost.number(m_restockCost->CostCount);
}

void QunYingChangeUI::Restock() {
  if (m_restockCost == nullptr) return;
  if (!ActorHelper::CheckCurrencyEnough(m_restockCost->CurrencyType, m_restockCost->CostCount, ShowTip::Yes)) return;
  ShopNetMsgMgr::Instance().ExchangeShopRefreshReq(kCardShop);
}

}  // namespace TzGame
