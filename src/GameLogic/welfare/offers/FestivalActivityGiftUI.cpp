/*
 * Shows today's gift with its price and countdown, and follows its purchase to the end. Fill
 * remembers the goods while they are unbought; when the purchase records change, ShowPurchase
 * compares them with today's bought goods, shows the rewards and closes the window. On destruction
 * the time is saved and the close event sent, on which the daily step of GiftOfferProgress ends.
 */
#include "GameLogic/welfare/offers/FestivalActivityGiftUI.h"

#include "GameLogic/app/ServerDays.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/save/SaveRecords.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/shop/goods/MoneyPrice.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/WelfareTexts.h"

namespace TzGame {
namespace {

const net::CSNotifyDailyBuyActData& Today() { return *WelfareDataMgr::Instance().DailyBuyGift.GetDailyBuyActData(); }

// Null when the shop doesn't know today's goods; both callers check for it.
const net::CSGoodsInfoEntry* GoodsOfToday() {
  return ShopDataMgr::Instance().GetGoodInfo(static_cast<uint32_t>(Today().TodayGoodID));
}

// On the last day no other gift will follow.
std::string TimeLeftText(int secondsLeft) {
  const auto* festival =
      ActivityDataMgr::Instance().GetActivityEntry(ResDef::ActivityType::ACTIVITY_TYPE_FESTIVAL_ACTIVITY_GIFT);
  // A festival that is no longer listed counts as being on its last day.
  const bool anotherFollows = festival != nullptr && !TimeUtil::EndsToday(festival->EndTime);
  return Tr(anotherFollows ? TextDefine::ID_LABEL_WELFARE_TIME_REFRESH_NEXT_GIFT
                           : TextDefine::ID_LABEL_WELFARE_TIME_REFRESH_END,
            TimeUtil::GetFormatTime(std::max(secondsLeft, 0), FormatTimeType::HourMinSecType));
}

void BuyGiftOfToday() {
  // The grey button can still be tapped, and then tells why nothing is sold.
  if (Today().TodayBuy == 1) return Tip(TextDefine::ID_LABEL_WELFARE_HAS_BUY_DAILY_GIFT);
  ShopNetMsgMgr::Instance().ChargeCheckReq(static_cast<uint32_t>(Today().TodayGoodID));
}

}  // namespace

void FestivalActivityGiftUI::OnCreate() {
  PlayEffect(*this, m_tfBgEffect, CommonEffectID::EffectFestivalActGiftFlower);
  PlayEffect(*this, m_tfTextEffect, CommonEffectID::EffectFestivalActGiftText);
  live([this] { Fill(); }, IWelfareUI::DailyBuyGiftDataChange, IShopLogicEvent::OnShopDataChange);
  AddUIEvent(IShopLogicEvent::OnChargeDataChange, [this] { ShowPurchase(); });
  ShopDataMgr::Instance().UpdateDataFromSrv();
}

void FestivalActivityGiftUI::Fill() {
  const net::CSGoodsInfoEntry* goods = GoodsOfToday();
  m_btnGo.show(goods != nullptr);
  // Returns before m_offeredGoodsId is set, so goods that were not shown are never taken for a
  // purchase made here.
  if (goods == nullptr) return m_textNote.text(Tr(TextDefine::ID_LABEL_WELFARE_ACTIVE_TIME_END));

  const bool isBought = Today().TodayBuy == 1;
  // Keeps its value once the gift is bought. Opened with goods 5 unbought, it is 5 and matches
  // after the purchase; opened with the gift already bought, it stays 0 and no reward is shown.
  if (!isBought) m_offeredGoodsId = Today().TodayGoodID;
  // The base must be named, because this class's own Fill hides that of BundleWindow.
  BundleWindow::Fill({.awards = goods->BootyList, .go = BuyGiftOfToday});
  m_textTip.text(goods->Desc);
  m_btnGo.grey(isBought);
  m_btnGo.m_textName.text(isBought ? Tr(TextDefine::ID_LABEL_TARGET_GIFT_HAS_BUY) : MoneyPriceText(*goods));
  ShowCountdown(*this, m_textNote, Today().TodayEndTime, {.format = TimeLeftText});
}

// The records of purchases change after today's gift has become a bought one.
void FestivalActivityGiftUI::ShowPurchase() {
  // Records can change for other purchases too, and the day can change while the window is open;
  // in both cases it stays open.
  if (Today().TodayBuy != 1 || Today().TodayGoodID != m_offeredGoodsId) return;
  if (const auto* goods = GoodsOfToday()) ICommUI::ShowGetRewardUI(goods->BootyList, /*bShowExp=*/false);
  Close();
}

// Noted first: the end of a step may begin the queue anew.
void FestivalActivityGiftUI::OnDestroy() {
  // Without a role there is no record to write to, but the close event below is still sent, so
  // that a waiting step can end.
  if (CurrentRole()) {
    auto& seen = ClientSaveData::Instance().GetSaveData<ActorSaveData>();
    // GiftOfferProgress reads this time to offer the gift once a day; with the old value the queue
    // could open the window again at once.
    seen.LastDailyAutoShowTime = TimeUtil::GetServerSeconds();
    seen.Save();
  }
  IWelfareUI::OnDailyGiftUIClose();
}

}  // namespace TzGame
