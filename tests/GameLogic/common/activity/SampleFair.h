// Activities made of the shared pieces alone, without a server: their requests are only noted.
#pragma once

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/common/activity/ActivityList.h"
#include "GameLogic/common/activity/ActivityWindow.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/BoxBar.h"
#include "GameLogic/common/activity/DayGrid.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/texts/SocialTexts.h"
#include "QorProtoBase/Format.h"
#include "Support/GameLogic/SampleRewards.h"

namespace TzGame::SampleFair {

// Page::OnPageShowed casts its tab argument back to this type. Empty, Closed and Sixth have no
// case there, so they end in the default branch with an empty list.
enum class Tab { Tiers, Gifts, Days, RoundDays, Empty, Closed, Sixth };

// Open lists this type in its calendar, while kClosed is left out of it. That alone makes the
// difference between a tab with a running activity and one without.
inline constexpr auto kRunning = ResDef::ActivityType::ACTIVITY_TYPE_CHARGE_GIFT;
inline constexpr auto kClosed = ResDef::ActivityType::ACTIVITY_TYPE_TURNTABLE;
// With 86400 seconds to a day this is 288765 seconds: 3 days, 8 hours, 12 minutes and 45 seconds,
// so a countdown has a nonzero part in every unit.
inline constexpr uint32_t kRunSeconds = 3 * TimeUtil::kSecondsPerDay + 29565;

// One list for the whole program, since the variable is inline. Open empties it, so what is found
// here was asked for after the latest Open.
inline std::vector<std::string> g_requests;

// The name is copied into the delegate, which may therefore outlive the string it was made from.
// Nothing is noted until the delegate is called.
inline Delegate<void()> Request(const std::string& name) {
  return [name] { g_requests.push_back(name); };
}

// Cuts a slice out of a longer sample: Awards(4, 3) asks for seven awards and keeps those at 4, 5
// and 6. Different starts give neighbouring rows different goods. SampleAwards must return at
// least first + count items, as the index is not checked.
inline net::CSBootyAwardList Awards(size_t first, size_t count) {
  const net::CSBootyAwardList all = SampleAwards(first + count);
  net::CSBootyAwardList awards;
  for (size_t i = first; i < first + count; ++i) awards.AwardItem.push_back(all.AwardItem[i]);
  return awards;
}

// One page for all tabs; a real activity has a copy of ActivityPage with its own banner.
class Page : public ActivityPage_tpl {
  void OnPageShowed(int, int tab) override {
    const bool showsDays = tab == static_cast<int>(Tab::Days) || tab == static_cast<int>(Tab::RoundDays);
    m_itemBanner->CountDown(kRunning, {.grace = TextDefine::ID_LABEL_CONSU_RANK_END_TIP});
    // The box bar belongs to the tiers and to both day tabs; gifts and the remaining tabs go
    // without it. The list and the day grid exclude each other.
    m_itemBoxes.show(showsDays || tab == static_cast<int>(Tab::Tiers));
    m_itemList.show(!showsDays);
    m_itemDays.show(showsDays);
    switch (static_cast<Tab>(tab)) {
      case Tab::Tiers: return FillTiers();
      case Tab::Gifts: return FillGifts();
      case Tab::Days: return FillDays(FrameShape::Square, 5, {.totalText = "3天"});
      case Tab::RoundDays: return FillDays(FrameShape::Round, 9, {.fill = BarFill::FromFirstBox});
      // The element type is spelled out because Fill takes gifts as well as claims.
      default: return m_itemList->Fill(std::vector<Claim>());
    }
  }

  void Dress(const char* title, const char* motto, const char* picture, const char* emblem) {
    m_itemBanner.m_textTitle.text(title);
    m_itemBanner.m_textTip.text(motto);
    m_itemBanner.m_imgActive.sprite(picture);
    m_itemBanner.m_imgEmblem.sprite(emblem);
  }

  void FillTiers() {
    constexpr int kCharged = 328;
    Dress("累充豪礼", "累计充值，神兵坐骑全带走", "banner_wealth", "emblem_treasure");
    std::vector<Claim> claims;
    std::vector<RewardBox> boxes;
    // With 328 charged, 98 is reached and taken, 328 is reached exactly and not taken, and 648 and
    // 1288 are out of reach. Only 648 gets a go action, so both kinds of unreached claim appear.
    // The goals are not in rising order. The awards start at 0, 3, 6 and 9, because claims.size()
    // is read before the push.
    for (const int goal : {98, 648, 328, 1288}) {
      claims.push_back({.title = Format("累计充值 {0} 元", goal),
                        .awards = Awards(claims.size() * 3, goal == 1288 ? 7 : 4),
                        .state = ClaimStateOf(kCharged >= goal, goal == 98),
                        .progress = kCharged,
                        .goal = goal,
                        .take = Request(Format("tier {0}", goal)),
                        .go = goal == 648 ? Request("go") : nullptr,
                        .refusal = "尚未达成"});
    }
    for (const int goal : {30, 98, 328, 648, 1288}) {
      boxes.push_back({goal, Awards(boxes.size(), 2), goal < 100, "", "", Request(Format("box {0}", goal))});
    }
    m_itemList->Fill(claims);
    m_itemBoxes->Fill(kCharged, boxes);
  }

  void FillGifts() {
    Dress("月下珍礼", "每日零点补货，先到先得", "banner_moon", "emblem_fox");
    // Takes the terms by value, so that each call below names just what sets its gift apart, and
    // then fills in what all gifts share. The title serves as the name of the request too.
    const auto gift = [](const char* title, size_t firstAward, Gift terms) {
      terms.title = title;
      terms.awards = Awards(firstAward, 3);
      terms.activity = kRunning;
      terms.saysSoldOut = true;
      terms.buy = Request(title);
      return terms;
    };
    const Cost dear = Cost::Money(ResDef::CurrencyType::CURRENCY_MERIT, 99'000);
    // The four gifts differ in how they are paid for: money with the limit already exceeded (3
    // bought of 2), an advert, money with a discount tag and an old price, and 99000 merit with
    // the limit counted by what was bought.
    m_itemList->Fill(
        {gift("售罄礼包", 0, {.bought = 3, .limit = 2, .money = "6元"}),
         gift("每日赠礼", 13, {.limit = 1, .advert = ResDef::AdType::AD_TYPE_ACTIVITY, .advertParam = 4}),
         gift("修行礼包", 4, {.tag = "2折", .bought = 1, .limit = 3, .money = "30元", .oldPrice = "150元"}),
         gift("功勋礼包", 7, {.bought = 1, .limit = 5, .count = LimitCount::Bought, .cost = dear})});
  }

  void FillDays(FrameShape shape, int boxCount, const BoxBarOptions& bar) {
    using enum DayState;
    Dress("桃源签到", "签满七日，灵狐伴你闯江湖", "banner_spring", "emblem_fox");
    // States of days 1 to 5. Later days must not index this array, which the check day <= 5 below
    // ensures; they are all Later.
    constexpr DayState kFirstDays[] = {Taken, Missed, Taken, Ready, Waiting};
    std::vector<DayReward> days;
    // Day 6 has two awards where the others have one, and days 7 and 14 are grand, being the
    // multiples of seven.
    for (int day = 1; day <= 14; ++day) {
      days.push_back({.day = day,
                      .awards = Awards(day - 1, day == 6 ? 2 : 1),
                      .state = day <= 5 ? kFirstDays[day - 1] : Later,
                      .isGrand = day % 7 == 0,
                      .take = Request(Format("day {0}", day))});
    }
    std::vector<RewardBox> boxes;
    // The goals go up in threes from 1: five boxes end at 13, nine at 25. With the progress of 3
    // set below, only the first box is reached.
    for (int i = 0; i < boxCount; ++i) boxes.push_back({.goal = 1 + i * 3, .awards = Awards(i, 1)});
    m_itemDays->Fill(days, shape);
    m_itemBoxes.m_textLabel.text("已签到");
    m_itemBoxes->Fill(3, boxes, bar);
  }
};

class Window : public ActivityWindow {
  void OnCreate() override {
    SetTitle("福利");
    ShowCurrencies();
    AddTab<Page>(Tab::Closed, kClosed, "转盘", "fn_wheel");
    AddTab<Page>(Tab::Tiers, kRunning, "累充", "fn_treasure");
    AddTab<Page>(Tab::Gifts, kRunning, "礼包", "it_gift");
    AddTab<Page>(Tab::Days, kRunning, "签到", "fn_sign");
    AddTab<Page>(Tab::RoundDays, kRunning, "周卡", "it_card");
    AddTab<Page>(Tab::Empty, kRunning, "基金", "fn_fund");
    AddTab<Page>(Tab::Sixth, kRunning, "战令", "fn_pass");
    // Comes after the AddTab calls, as it works on the tabs registered so far.
    ShowOpenTabs();
    RedOnTab(Tab::Tiers, [] { return true; }, ICommUI::OnActivityOpenChg);
  }
};

// On the client alone: the activity runs for three days and a bit, and has an hour of grace.
inline Window& Open(Tab tab) {
  const auto now = static_cast<uint32_t>(TimeUtil::GetServerSeconds());
  net::CSNotifyActivityOpenConfig calendar;
  // The start lies one second back, so the activity has already begun at the moment the window
  // asks.
  calendar.ActivityList.push_back({1, static_cast<int>(kRunning), 0, now - 1, now + kRunSeconds, 3600});
  calendar.ActivityList.push_back({2, static_cast<int>(ResDef::ActivityType::ACTIVITY_TYPE_WATCH_AD)});
  // The calendar has to be in place before ShowWindow, because the window picks its open tabs
  // while it is created.
  ActivityDataMgr::Instance().OnActivityOpenConfig(calendar);
  g_requests.clear();
  Window& window = *UISys::Mgr().ShowWindow<Window>();
  window.SelectTab(tab);
  return window;
}

}  // namespace TzGame::SampleFair
