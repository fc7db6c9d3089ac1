/*
 * Turns a DrawOffer into a button with a price, a free mark or a countdown, and into the button
 * that repeats the draw in the window of the prizes. Both lead to Take, which asks for permission
 * and then chooses between a direct draw and paying with money. The button keeps a copy of its
 * offer and works out the price again when goods or activities change and when the countdown ends.
 */
#include "GameLogic/lottery/common/DrawButton.h"

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/rewards/CommonAwardUI.h"
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

struct PriceFace {
  std::string icon;  // without one, only the text
  std::string text;
};

// The first match wins: a given text, then the ticket if the role has enough, then the money.
// Goods that the configuration doesn't know fall back to the money, so no null pointer is read.
PriceFace PriceOfDraw(const DrawOffer& offer) {
  if (!offer.priceText.empty()) return {{}, offer.priceText};
  const ResDef::GoodsConfig* goods =
      offer.TakesTicket() ? ItemConfigMgr::Instance().GetGoodsConfig(static_cast<int32_t>(offer.ticket->itemId))
                          : nullptr;
  if (goods != nullptr) return {UICommonCfg::ItemCfgIconNameBySex(goods), ToText(offer.ticket->itemCount)};
  return {UICommonCfg::GetCurrencyIconName(offer.money.currency), ToText(offer.money.amount)};
}

}  // namespace

// An offer without an activity is never over.
bool DrawOffer::IsOver() const { return activity && !ActivityDataMgr::Instance().IsActivtyOpen(*activity); }

// GetServerSeconds() can be a second ahead of the server, which would then charge for the draw.
bool DrawOffer::IsFree() const {
  // With `freeFrom` at 1600, a time of 1599.7 isn't free yet, though a clock one second ahead
  // would say so.
  return freeFrom && TimeUtil::GetServerDetailSeconds() >= static_cast<double>(*freeFrom) && !IsOver();
}

// All or nothing: with 9 of 10 tickets the draw goes to money, and the tickets don't lower the
// price.
bool DrawOffer::TakesTicket() const { return ticket && ActorHelper::GetItemNum(ticket->itemId) >= ticket->itemCount; }

void DrawOffer::Take() const {
  // Ends without a message, because `mayDraw` has already told the player why.
  if (mayDraw && !mayDraw()) return;
  // Free draws, tickets and prices left to the server go straight to `draw`. Only the remaining
  // case passes it to Spend, to run once the money is there.
  if (!checksPrice || IsFree() || TakesTicket()) return draw();
  money.Spend(draw);
}

void DrawButton::OnCreate() {
  // Reads m_offer at the time of the tap, so a later Fill needs no new click handler.
  m_itemButton.click([this] { m_offer.Take(); });
  AddUIEvent(IActorLogicEvent::OnMainPlayerEquipChange, [this] { FillPrice(); });
  AddUIEvent(ICommUI::OnRunningActivitiesChg, [this] { FillPrice(); });
}

void DrawButton::Fill(const DrawOffer& offer) {
  m_offer = offer;
  m_itemButton.m_textName.text(offer.name);
  m_itemDiscount.show(!offer.discount.empty());
  m_itemDiscount.m_textTag.text(offer.discount);
  m_textFullPrice.show(!offer.fullPrice.empty());
  m_textFullPrice.text(offer.fullPrice);
  // Measured after the new text is set, so that the line is as long as the price it strikes out.
  m_imgStrike.rect()->SetExtent(Axis::Horizontal, m_textFullPrice->PreferredWidth());
  FillPrice();
}

void DrawButton::FillPrice() {
  ObjectHandle(rootObject()).grey(m_offer.IsOver() || m_offer.isUsedUp);
  const bool isFree = m_offer.IsFree();
  const PriceFace price = PriceOfDraw(m_offer);
  m_itemButton.m_imgCost.show(!isFree && !price.icon.empty());
  // A price given as text has no icon; the image was hidden above and its old sprite is left
  // alone.
  if (!price.icon.empty()) m_itemButton.m_imgCost.sprite(price.icon);
  m_itemButton.m_textCost.text(isFree ? Tr(TextDefine::ID_LABEL_AD_FREE) : price.text);
  m_itemButton.m_goRed.show(isFree && m_offer.freeIsRed);

  // The countdown needs a free time that is still ahead and an activity that still runs, since
  // after its end the free draw would never come.
  const bool waitsForFree = m_offer.freeFrom && !isFree && !m_offer.IsOver();
  m_textFree.show(waitsForFree);
  if (!waitsForFree) return;
  // At the end FillPrice checks the time again: it shows the draw as free or, if the finer clock
  // isn't there yet, starts another countdown.
  ShowCountdown(*this, m_textFree, *m_offer.freeFrom,
                {.format =
                     [isShort = m_offer.shortensWait](int secondsLeft) {
                       return Tr(
                           TextDefine::ID_LABEL_XIANJUNBAOKU_FREE_TRUN_TEXT,
                           isShort ? TimeUtil::GetFormatTimeAuto(static_cast<float>(secondsLeft), " : ")
                                   : TimeUtil::GetFormatTime(secondsLeft, FormatTimeType::DayToHourMinSecType, " : "));
                     },
                 .onEnd = [this] { FillPrice(); }});
}

void ShowDrawnPrizes(const net::CSBootyAwardList& awards, const DrawOffer& again, AfterAgain afterAgain) {
  CommonAwardUI* window = UISys::Mgr().ShowWindow<CommonAwardUI>();
  if (window == nullptr) return;
  window->SetValue(awards);
  const PriceFace price = PriceOfDraw(again);
  // Holds a copy of the offer, because the caller may pass a temporary and the button is tapped
  // long after this call.
  const auto drawAgain = [again, afterAgain] {
    again.Take();
    if (afterAgain == AfterAgain::Close) UISys::Mgr().CloseWindow<CommonAwardUI>();
  };
  window->SetCostBtn(price.icon, price.text, drawAgain, again.againName.empty() ? again.name : again.againName);
}

void ShowDrawnPrizes(const net::CSBootyAwardList& awards) { ShowWith(&CommonAwardUI::SetValue, awards); }

}  // namespace TzGame
