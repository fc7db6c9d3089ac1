/*
 * Sets up the five pages of the festival's window. Each puts on the skin, then draws its activity
 * from Festival() and follows the event that announces a change in it. A click sends a request and
 * alters no state here: new state arrives as a push, which HolidayActNetMgr stores before it
 * raises the event that the page follows.
 */
#include "GameLogic/festival/holiday/HolidayPages.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/ActivityList.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/events/IFuncOpenLogic.h"
#include "GameLogic/events/IHolidayActUI.h"
#include "GameLogic/festival/holiday/HolidayActDataMgr.h"
#include "GameLogic/welfare/charge/ChargeClaims.h"
#include "GameProto/net/FestivalChargeMessages.h"
#include "GameProto/net/FestivalSignInMessages.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

// Follows the rules that all word exchanges share.
constexpr int kDailyWordsRule = 20260030;

// A template, since the pages have different base classes and share just the names m_itemBanner,
// m_tfSheet and live. The lambda holds the page by reference, so it must not run after the page is
// gone.
void WearSkin(auto& page) {
  const auto wear = [&page] {
    // Before the config arrives the page keeps the look it was made with. OnFestActCfgChange
    // brings the skin later.
    if (Festival().FestActCfg() == nullptr) return;
    page.m_itemBanner.m_imgActive.sprite(Festival().FestActCfg()->Banner);
    page.m_tfSheet.sprite(Festival().SkinSprite("bk_mjz"));
  };
  page.live(wear, IHolidayActUI::OnFestActCfgChange);
}

}  // namespace

void HolidayTotalChargGiftUI::OnCreate() {
  WearSkin(*this);
  // This page asks for its config and data itself, which the other four do not. The answers reach
  // TotalCharge through HolidayActNetMgr, and each raises UpdataTotalChargeData.
  Tell(net::CSGetFestCumuChargeConfReq{});
  Tell(net::CSGetFestCumuChargeDataReq{});
  m_itemBanner->CountDown(Festival().TotalCharge.Activity());
  const auto fill = [this] {
    const auto take = [](int amount) { AskForAwards(net::CSGetFestCumuChargeAwardReq{amount}); };
    m_itemList->Fill(ClaimsOf(Festival().TotalCharge, take));
  };
  live(fill, IHolidayActUI::UpdataTotalChargeData);
}

void HolidayLimitConsumeUI::OnCreate() {
  WearSkin(*this);
  const auto fill = [this] {
    const auto take = [](int level) { AskForAwards(net::CSGetFestCumuConsumeAwardReq{level}); };
    // Set on each fill, because the end time is part of Spending and can change with a push.
    m_itemBanner->CountDownTo(Festival().Spending.CurCostActiveTime());
    m_itemList->Fill(ClaimsOf(Festival().Spending, take));
  };
  live(fill, IHolidayActUI::UpdataLimitChargeData);
}

void HolidayLianXuChargeUI::OnCreate() {
  WearSkin(*this);
  // The page gets the activity's state, a way to claim and the event to follow. The award kind is
  // narrowed to a byte for the message.
  Follow({.charges = Festival().LianXuCharge,
          .take =
              [](ChargeAward award, int day, int tier) {
                AskForAwards(net::CSGetFestLianXuChargeAwardReq{static_cast<uint8_t>(award), day, tier},
                             [] { IHolidayActUI::GetLianXuAwardSucc(); });
              },
          .changed = IHolidayActUI::RefreshLianXuCharge});
}

void HolidayLevelLimitGiftUI::OnCreate() {
  WearSkin(*this);
  m_itemBanner->CountDown(ResDef::ActivityType::ACTIVITY_TYPE_FEST_LEVEL_LIMIT_GIFT);
  const auto fill = [this] {
    const auto buy = [](uint32_t packId) { AskForAwards(net::CSFestLevelLimitGiftBuyReq{packId}); };
    m_itemList->Fill(Festival().LevelLimitGift.Gifts(buy));
  };
  live(fill, IHolidayActUI::UpdataLevelLimitGift);
  IFuncOpenLogic::OnFuncOpen(ResDef::FuncType::FUNC_TYPE_HOLIDAY_ACT);  // the page is created when it is first seen
}

void HolidayCollectWordsUI::OnCreate() {
  WearSkin(*this);
  // The rules are put together once, with the daily limit held at that moment.
  Follow({.words = Festival().WordExchange,
          .rules = Tr(TextDefine::ID_LABEL_WELFARE_RULE_CONTENT_COLLECT_WOLD) + "\n" +
                   Tr(kDailyWordsRule, Festival().DailyMaxBootyCnt),
          .exchange = [](uint32_t tierId) { AskForAwards(net::CSFestivalJiziExchangeReq{tierId}); },
          .changed = IHolidayActUI::UpdataCollectWordData});
}

}  // namespace TzGame
