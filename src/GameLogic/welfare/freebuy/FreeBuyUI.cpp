/*
 * Lists the goods whose price comes back, each with one button that fits its state: buy, wait,
 * take back or done. The window fills its rows from FreeBuyData, and the events for purchases,
 * currency and running activities are tied to the same LoadData. A row that waits also refills its
 * own button when its countdown ends.
 */
#include "GameLogic/welfare/freebuy/FreeBuyUI.h"

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/EmptyState.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/WelfareTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

constexpr auto kFreeBuy = ResDef::ActivityType::ACTIVITY_TYPE_FREE_BUY;

const FreeBuyData& FreeBuy() { return WelfareDataMgr::Instance().FreeBuy; }

// In the days that are left for returns, nothing is sold any more.
bool IsForReturnsOnly() { return ActivityDataMgr::Instance().IsActivityDelayDisappear(kFreeBuy); }

// The time is checked at the click, because the sale may have ended since the row was filled. The
// purchase is asked for in the callback given to Spend, not before it.
void BuyForReturn(const net::CSFreeBuyActCfgEntry& goods) {
  if (IsForReturnsOnly()) return Tip(TextDefine::ID_LABEL_WELFARE_ACTIVE_TIME_END);
  Cost::Of(goods).Spend([id = goods.AwardItemID] { AskForAwards(net::CSFreeBuyActBuyReq{id}); });
}

}  // namespace

void FreeBuyUIItem::Init(const net::CSFreeBuyActCfgEntry& goods) {
  // The reward cell is hidden for an empty list, and the first entry is read only when there is
  // one. Further entries are not shown here.
  m_itemReward.show(!goods.BootyList.AwardItem.empty());
  if (!goods.BootyList.AwardItem.empty()) m_itemReward.as<RewardCell>().Fill(goods.BootyList.AwardItem[0]);
  m_textName.text(goods.BootyName);
  m_textFight.text(ToText(goods.FightVal));
  m_textReturn.text(goods.AwardDesc);
  FillButton(goods);
}

// Runs on each fill and again from the countdown, so it sets every button's visibility and leaves
// nothing over from the state before.
void FreeBuyUIItem::FillButton(const net::CSFreeBuyActCfgEntry& goods) {
  const FreeBuyState state = FreeBuy().StateOf(goods);
  m_btnBuy.show(state == FreeBuyState::OnSale);
  // Grey only marks the end of the sale; the click stays set and answers with a tip.
  m_btnBuy.grey(IsForReturnsOnly());
  // The goods are copied into the click, as the list they come from is replaced by the next
  // configuration.
  m_btnBuy.click([goods] { BuyForReturn(goods); });
  ShowCost(m_textCost, m_imgCost, goods.MoneyType, goods.MoneyCnt);
  m_btnGet.show(state == FreeBuyState::Returnable);
  m_btnGet.click([id = goods.AwardItemID] { Ask(net::CSFreeBuyActReturnAwardReq{id}); });
  m_btnGot.show(state == FreeBuyState::Returned);
  m_btnGetLeftTime.show(state == FreeBuyState::Waiting);
  // Past this point the goods are bought, which ReturnTimeOf needs for a meaningful time.
  if (state != FreeBuyState::Waiting) return;
  const auto format = [](int secondsLeft) {
    return TimeUtil::GetFormatTime(secondsLeft, FormatTimeType::DayToHourMinSecType);
  };
  // At the end the state is read again: once the server's clock has reached the return time,
  // Waiting gives way to Returnable and the take button appears.
  ShowCountdown(*this, m_textGetLeftTime, FreeBuy().ReturnTimeOf(goods),
                {.format = format, .onEnd = {this, [this, goods] { FillButton(goods); }}});
}

void FreeBuyUI::OnCreate() {
  ShowHelp(TextDefine::ID_LABEL_WELFARE_ZERO_BUY_RULE);
  ShowCurrencies();
  m_itemBanner->CountDown(kFreeBuy, {.grace = TextDefine::ID_LABEL_FIREWORKS_ACTIVITY_END_DELAY_CLOSE});
  // Currency matters for the costs shown, and a change of the running activities for whether
  // anything is still sold.
  live([this] { LoadData(); }, IWelfareUI::UpdateFreeBuyData, IActorLogicEvent::OnMainPlayerCurrencyChange,
       ICommUI::OnRunningActivitiesChg);
}

void FreeBuyUI::LoadData() {
  const auto& goods = FreeBuy().GetFreeBuyActCfgs();
  m_items.fill(*this, m_tfRows, goods, &FreeBuyUIItem::Init);
  m_itemEmpty->ShowIf(goods.empty());
}

}  // namespace TzGame
