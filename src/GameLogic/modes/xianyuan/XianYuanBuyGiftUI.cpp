/*
 * Shows the free and the paid gift, greys the button of one that is taken, and sends the request
 * to take it. The gift list in XianYuanDataMgr gives rewards and prices, and the gift data beside
 * it gives the end time and the ids already taken. A tap goes through TakeGifts, which picks gifts
 * by price and puts the cost step before the request when IsOnOffer agrees.
 */
#include "GameLogic/modes/xianyuan/XianYuanBuyGiftUI.h"

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IXianYuanMainUI.h"
#include "GameLogic/modes/xianyuan/XianYuanDataMgr.h"
#include "GameLogic/modes/xianyuan/XianYuanNetMgr.h"
#include "GameLogic/role/Cost.h"

namespace TzGame {
namespace {

// Needs all three: time left, the activity open, and the id not among those taken. An end time
// equal to the server's present second already counts as over.
bool IsOnOffer(uint32_t giftId) {
  const net::CSNotifyXianYuanGiftData& data = XianYuanDataMgr::Instance().XianYuanGiftData();
  return int64_t{data.GiftEndTime} > TimeUtil::GetServerSeconds() &&
         ActivityDataMgr::Instance().IsActivtyOpen(ResDef::ActivityType::ACTIVITY_TYPE_XIANYUAN) &&
         std::ranges::find(data.BuyGiftList, giftId) == data.BuyGiftList.end();
}

}  // namespace

void XianYuanBuyGiftUI::OnCreate() {
  m_btnBack.click([this] { Close(); });
  m_btnFreeGift.click([this] { TakeGifts(/*isFree=*/true); });
  m_btnBuyGift.click([this] { TakeGifts(/*isFree=*/false); });
  Refresh();
  live([this] { RefreshBtn(); }, IXianYuanMainUI::UpdateXianYuanGiftData);
}

void XianYuanBuyGiftUI::Refresh() {
  for (const net::CSXianYuanGiftCfgEntry& gift : XianYuanDataMgr::Instance().XianYuanGiftCfg().CfgList) {
    // A price of zero is what marks the free gift; there is no separate flag for it.
    if (gift.MoneyCnt == 0) {
      m_itemFree->Fill(gift.BootyAwardList);
      continue;
    }
    m_itemPaid->Fill(gift.BootyAwardList);
    m_btnBuyGift.show(true);
    m_textMoneyCount.number(gift.MoneyCnt);
    m_imgCurrency.sprite(UICommonCfg::GetCurrencyIconName(gift.MoneyType));
  }
}

// A gift that is taken can still be tapped: the server says why not.
void XianYuanBuyGiftUI::RefreshBtn() {
  const XianYuanDataMgr& data = XianYuanDataMgr::Instance();
  bool isFreeTaken = false;
  bool isPaidTaken = false;
  for (const uint32_t giftId : data.XianYuanGiftData().BuyGiftList) {
    const net::CSXianYuanGiftCfgEntry* gift = data.GetXianYuanGiftCfgEntry(giftId);
    // The condition picks which of the two flags is set. A taken id that the gift list doesn't
    // hold sets neither.
    if (gift != nullptr) (gift->MoneyCnt == 0 ? isFreeTaken : isPaidTaken) = true;
  }
  m_btnFreeGift.grey(isFreeTaken);
  m_btnBuyGift.grey(isPaidTaken);
}

void XianYuanBuyGiftUI::TakeGifts(bool isFree) {
  // Copied, since buying may bring a new list at once.
  const net::CSNotifyXianYuanGiftCfg offers = XianYuanDataMgr::Instance().XianYuanGiftCfg();
  for (const net::CSXianYuanGiftCfgEntry& gift : offers.CfgList) {
    if ((gift.MoneyCnt == 0) != isFree) continue;
    // The id is captured by value, so the request doesn't depend on the local copy of the list,
    // which ends with this method.
    const auto ask = [id = gift.GiftID] { XianYuanNetMgr::Instance().XianYuanBuyGiftReq(id); };
    // Only a gift that is on offer asks for its price; else the server says why not.
    if (IsOnOffer(gift.GiftID)) {
      Cost::Of(gift).Spend(ask);
    } else {
      ask();
    }
  }
}

}  // namespace TzGame
