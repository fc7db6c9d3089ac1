/*
 * Shows the week card in two parts: the offer with its price and awards, and the grid of its days.
 * The offer joins festival and shop data, while the days come from the festival's data alone, so
 * each part has its own refill. Opening the page asks the server for the card and the shop for its
 * goods.
 */
#include "GameLogic/festival/spring/SpringSignPage.h"

#include "GameLogic/common/activity/DayGrid.h"
#include "GameLogic/common/activity/Gift.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/events/ISpringActivityUI.h"
#include "GameLogic/festival/spring/SpringActivityDataMgr.h"
#include "GameLogic/festival/spring/SpringLook.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

// The day that the grid shows as the grand one.
constexpr uint32_t kGrandDay = 7;

void BuyCard() {
  // The button stays wired after the purchase, so a second click gives a tip here instead of
  // starting another payment.
  if (Spring().CheckHasBuySignCard()) return Tip(TextDefine::ID_LABEL_TARGET_GIFT_HAS_BUY);
  ShopNetMsgMgr::Instance().ChargeCheckReq(Spring().GetSignActGoodId());
}

DayState StateOfCardDay(uint32_t day) {
  switch (Spring().CardDays().StateOf(day)) {
    case ClaimState::Ready: return DayState::Ready;
    case ClaimState::Taken: return DayState::Taken;
    // A day that is neither ready nor taken counts as waiting once the card is bought, and as
    // later while it is not.
    default: return Spring().CheckHasBuySignCard() ? DayState::Waiting : DayState::Later;
  }
}

}  // namespace

void SpringSignPage::OnCreate() {
  m_btnBuy.click(BuyCard);
  // The shop's event refills the offer only, since no day depends on the goods.
  live([this] { FillCard(); }, ISpringActivityUI::SpringActivityDataChange, IShopLogicEvent::OnShopDataChange);
  live([this] { FillDays(); }, ISpringActivityUI::SpringActivityDataChange);
  Tell(net::CSXinChunWeekCardCfgReq{});
  ShopDataMgr::Instance().UpdateDataFromSrv();
}

void SpringSignPage::FillCard() {
  const SpringLook look = SpringLook::Current();
  m_itemBanner.m_itemTime.show(look.countsDownEverywhere);
  if (look.countsDownEverywhere) {
    // The end comes from the card's own data, not from the activity's type as on the pack page.
    m_itemBanner->CountDownTo(Spring().GetGetXinChunWeekCardData().EndTime, look.timeTexts);
  }

  m_btnBuy.grey(Spring().CheckHasBuySignCard());
  // Until the shop has told of the card, its texts and awards are left as they are; the shop's
  // event then brings the page back here.
  if (const GiftBagData* card = Spring().GeCurtSignActShopData()) {
    m_textName.text(card->Name);
    m_textDesc.text(card->Desc);
    m_itemAwards->Fill(card->BootyList);
    m_btnBuy.m_textName.text(MoneyPriceText(card->Price, card->ShowPrice1, card->ShowPrice2));
  }
}

void SpringSignPage::FillDays() {
  std::vector<DayReward> days;
  for (const LoginDay& day : Spring().CardDays().Days()) {
    // The claim request is built now and kept in the handler by value, because the loop's day is
    // out of reach when the player taps it.
    days.push_back(
        {.day = static_cast<int>(day.day),
         .awards = day.awards,
         .state = StateOfCardDay(day.day),
         .isGrand = day.day == kGrandDay,
         .take = [request = net::CSXinChunWeekCardAwardReq{static_cast<int32_t>(day.day)}] { AskForAwards(request); }});
  }
  m_itemDays->Fill(days, SpringLook::Current().dayShape);
}

}  // namespace TzGame
