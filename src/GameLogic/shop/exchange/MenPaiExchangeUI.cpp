/*
 * Shows the goods of an exchange shop and sends purchases. Init remembers the shop, fills the
 * header and asks the server; the goods come back through OnExchangeShopChange and fill the
 * recycled cells. Changes of the player's currencies redraw header and cells from the data already
 * held, without a new request.
 */
#include "GameLogic/shop/exchange/MenPaiExchangeUI.h"

#include <algorithm>
#include <vector>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/EmptyState.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/rewards/RewardItem.h"
#include "GameLogic/config/ItemConfigDataMgr.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/ILoginUI.h"
#include "GameLogic/events/IMenPaiLogic.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/events/IXianYuanMainUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/shop/exchange/ExchangeShops.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameLogic/shop/store/GoodsAward.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/ShopTexts.h"

namespace TzGame {

using net::ExchangeShopType;

void MenPaiExchangeUIItem::UpdateUI(const net::CSExchangeShopItemData& good) {
  const ItemConfigData* item = ItemConfigDataMgr::Instance().GetItemConfig(good.ItemID);
  // OnGoodsCame has already dropped goods without a config; this guards the dereferences below.
  if (item == nullptr) return;
  m_itemReward->InitItem(GoodsAward(good.ItemID, good.ItemCnt));
  m_itemReward->ActiveNum(false);
  m_textName.text(item->ItemName());
  m_textNum.text(Format("x{0}", good.ItemCnt));

  const bool canPay = ActorHelper::CheckCurrencyEnough(good.CurrencyType, good.CurrencyCount);
  m_imgCost.sprite(UICommonCfg::GetCurrencyIconName(good.CurrencyType));
  m_textCost.text(Tr(canPay ? TextDefine::ID_COLOR_MENPAI_EXCHANGE_CURRENCY_ENOUGH
                            : TextDefine::ID_COLOR_MENPAI_EXCHANGE_CURRENCY_NOT_ENOUGH,
                     good.CurrencyCount));

  // The counts are unsigned, so the bought count is capped first: with a limit of 5 and 7 bought
  // this is 5 - 5 = 0, where 5 - 7 would wrap to a huge number.
  const uint32_t left = good.BuyLimitCnt - std::min(good.BuyCnt, good.BuyLimitCnt);
  m_imgbkg.sprite(left > 0 ? "card" : "well");
  m_btnExchange.grey(left == 0);
  m_textLeftTimes.text(Tr(TextDefine::ID_LABEL_MENPAI_EXCHANGE_CNT_LEFT, left));
  // The good is captured by value, because the reference passed in need not live until the click.
  m_btnExchange.click([this, good] { Exchange(good); });
  click([good] { EquipItem::SimpleClickFunc(good.ItemID, {}, /*level=*/0, good.ItemCnt); });
}

// Checks the limit before the currency, so a good that is used up gives that tip even when the
// player is also short of currency.
void MenPaiExchangeUIItem::Exchange(const net::CSExchangeShopItemData& good) const {
  if (good.BuyCnt >= good.BuyLimitCnt) return Tip(TextDefine::ID_TIPS_MENPAI_EXCHANGE_NO_CNT);
  if (!ActorHelper::CheckCurrencyEnough(good.CurrencyType, good.CurrencyCount, ShowTip::Yes)) return;
  const std::optional<ExchangeShopType> shop = ExchangeShops::ShopTaking(good.CurrencyType);
  // The shop comes from the good's currency and not from the window. A currency that no shop takes
  // sends nothing.
  if (shop) ShopNetMsgMgr::Instance().ExchangeShopBuyReq(good.ExchangeShopItemNO, static_cast<uint8_t>(*shop));
}

void MenPaiExchangeUI::OnCreate() {
  // An answer may have been lost with the connection, so the goods are asked for again.
  AddUIEvent(ILoginUI::OnReconnected, [this] { AskForGoods(); });
  AddUIEvent(IShopLogicEvent::OnExchangeShopChange,
             [this](const net::CSQueryExchangeShopRes& answer) { OnGoodsCame(answer); });
  live(
      [this] {
        FillHeader();
        m_goods.refresh();
      },
      IMenPaiLogic::OnMenPaiGongXianChange, IActorLogicEvent::OnMainPlayerGongXunCntChange,
      IActorLogicEvent::OnMainPlayerSuiJiaoYinChange, IActorLogicEvent::OnMainPlayerCurrencyChange,
      IXianYuanMainUI::UpdateXianYuanData, IXianYuanMainUI::UpdateGlobalXianYuanData);
}

// m_shop must be set first, since FillHeader and AskForGoods both read it.
void MenPaiExchangeUI::Init(ExchangeShopType shop) {
  m_shop = shop;
  m_textTip.show(shop != ExchangeShopType::EXCHANGE_SHOP_JIANGHU_ACT);
  m_imgTip.show(m_textTip.shown());
  FillHeader();
  AskForGoods();
}

void MenPaiExchangeUI::AskForGoods() { ShopNetMsgMgr::Instance().QueryExchangeShopReq(static_cast<uint8_t>(m_shop)); }

void MenPaiExchangeUI::FillHeader() {
  const std::optional<ResDef::CurrencyType> currency = ExchangeShops::CurrencyOf(m_shop);
  if (!currency) return;
  m_imgGongXian.sprite(UICommonCfg::GetCurrencyIconName(*currency));
  m_textName.text(UICommonCfg::GetCurrencyName(*currency));
  // Without a current role the amount shows as 0.
  m_textGongXian.number(CurrentRole() ? CurrentRole()->GetMoney(*currency) : 0);
}

// Any shop's goods are shown: each is bought in the shop of its currency. Only the hero cards have a page of their own.
void MenPaiExchangeUI::OnGoodsCame(const net::CSQueryExchangeShopRes& answer) {
  const auto shop = static_cast<ExchangeShopType>(answer.Type);
  if (!ExchangeShops::CurrencyOf(shop)) return;
  const auto& sent = answer.ExchangeShopData.AllItemData.ExchangeShopItemData;
  std::vector<net::CSExchangeShopItemData> goods(sent.begin(), sent.end());
  // Goods unknown to the item table go before the fill, so that they leave no blank cells and the
  // empty state counts just what can be shown.
  std::erase_if(goods, [](const net::CSExchangeShopItemData& good) {
    return ItemConfigDataMgr::Instance().GetItemConfig(good.ItemID) == nullptr;
  });
  // This shop is ordered by item number; the others keep the order of the answer.
  if (shop == ExchangeShopType::EXCHANGE_SHOP_FENJIE) {
    std::ranges::stable_sort(goods, {}, &net::CSExchangeShopItemData::ExchangeShopItemNO);
  }
  m_goods.fill(*this, m_goScrollRect, goods, &MenPaiExchangeUIItem::UpdateUI);
  m_itemEmpty->ShowIf(goods.empty());
}

}  // namespace TzGame
