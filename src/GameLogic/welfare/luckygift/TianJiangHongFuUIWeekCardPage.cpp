/*
 * Shows the week card as a grid of days with the progress, and handles its purchase. Fill turns
 * each slot of Days() into a DayReward, whose state decides what the day offers: its reward can be
 * asked for, or its prize chosen. Nothing is kept in the page, so each Fill starts from the
 * current data.
 */
#include "GameLogic/welfare/luckygift/TianJiangHongFuUIWeekCardPage.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/common/activity/DayGrid.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameLogic/welfare/luckygift/LuckyOfferPage.h"
#include "GameProto/net/CSLuckyWeekCardAwardReq.h"
#include "GameProto/texts/WelfareTexts.h"

namespace TzGame {
namespace {

const LuckyWeekCardData& Card() { return WelfareDataMgr::Instance().LuckyWeekCard; }

// With the card bought, NowDay 3 and days 1 and 2 taken, day 3 is Ready and day 4 Waiting. Without
// the card a day that was not taken is Later, whatever NowDay says.
DayState StateOfCardDay(int day) {
  if (Card().CheckLuckyWeekCardHasTaked(day)) return DayState::Taken;
  if (Card().CheckLuckyWeekCardCanTakeAward(day)) return DayState::Ready;
  return Card().IsBuy() ? DayState::Waiting : DayState::Later;
}

DayReward CardDay(const PickSlot& slot) {
  const auto day = static_cast<int>(slot.id);
  DayReward reward = {.day = day, .state = StateOfCardDay(day), .shines = true};
  // A day without a choice has no prize yet, and its awards stay empty.
  if (const PickPrize* prize = slot.Chosen()) reward.awards = prize->awards;
  reward.label = Tr(TextDefine::ID_LABEL_LUCKY_WEEK_CARD_ITEM_DAY_TEXT, day);
  reward.take = [day] { AskForAwards(net::CSLuckyWeekCardAwardReq{.Day = day}); };
  // The choice stays open after the purchase too, but only until the day can be taken: from then
  // on the reward is settled.
  if (!slot.isFixed && reward.state != DayState::Taken && reward.state != DayState::Ready) {
    reward.choose = [day] { IWelfareUI::ShowTJHFWeekGiftChange(day); };
  }
  return reward;
}

// Unlike the gift, the card is sold only when each optional day has a choice. The tip about a
// missing choice comes first, even if the card is bought already.
void BuyCard() {
  // A fixed day with an empty pool also has chosenId 0, but the player can't fill it, so it must
  // not block the purchase.
  const auto isEmpty = [](const PickSlot& day) { return !day.isFixed && day.chosenId == 0; };
  if (std::ranges::any_of(Card().Days(), isEmpty)) return Tip(TextDefine::ID_LABEL_LUCKY_WEEK_CARD_DONT_BUY_TIP);
  if (!Card().IsBuy()) ShopNetMsgMgr::Instance().ChargeCheckReq(Card().Config().GoodID);
}

}  // namespace

void TianJiangHongFuUIWeekCardPage::OnCreate() {
  m_itemBanner.m_textTitle.text(Tr(TextDefine::ID_LABEL_LUCKY_WEEK_CARD_TITLE_01));
  m_itemBanner.m_textTip.text(Tr(TextDefine::ID_LABEL_LUCKY_WEEK_CARD_TITLE_02));
  m_btnBuy.click(BuyCard);
  live([this] { Fill(); }, IWelfareUI::OnLuckyWeekCardChange, IShopLogicEvent::OnShopDataChange);
}

void TianJiangHongFuUIWeekCardPage::OnPageShowed(int /*oldChildId*/, int /*newChildId*/) {
  CountDownOffer(*this, m_itemBanner.as<Banner>(), Card().EndTime(), WelfareDataMgr::Instance().LuckyGift.EndTime());
}

void TianJiangHongFuUIWeekCardPage::Fill() {
  std::vector<DayReward> days;
  for (const PickSlot& slot : Card().Days()) days.push_back(CardDay(slot));
  // The grand day is the last in the config's order, not the one with the highest number.
  if (!days.empty()) days.back().isGrand = true;
  m_itemDays->Fill(days);

  m_goBuy.show(!Card().IsBuy());
  m_goBought.show(Card().IsBuy());
  m_textCurDay.text(Tr(TextDefine::ID_LABEL_LUCKY_WEEK_CARD_CUR_DAY_TEXT, Card().NowDay()));
  // NowDay can run past the card's days: on day 9 of 7 the progress shows 7/7.
  const auto daysDone = static_cast<int>(std::min<size_t>(Card().NowDay(), days.size()));
  // Without days the bar is full, which also avoids a division by zero.
  m_itemDaysDone.m_imgFill.fill(days.empty() ? 1 : static_cast<float>(daysDone) / static_cast<float>(days.size()));
  m_itemDaysDone.m_textProgress.text(Format("{0}/{1}", daysDone, days.size()));
  m_textRebate.text(Tr(TextDefine::ID_LABEL_LUCKY_WEEK_CARD_PAGE_TEXT, Card().Config().RebateValue));
  ShowGoodsPrice(m_btnBuy.m_textName, Card().Config().GoodID);
}

}  // namespace TzGame
