// Recharging day after day: the rules of the tiers and of the rounds, and both pages played.
#include <gmock/gmock.h>

#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/net/ChargeGiftMessages.h"
#include "GameProto/net/FestivalChargeMessages.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using enum ChargeDayState;

constexpr auto kFestival = ResDef::ActivityType::ACTIVITY_TYPE_FEST_LIANXU_CHARGE;
constexpr auto kRounds = ResDef::ActivityType::ACTIVITY_TYPE_NEW_LIANXU_CHARGE_ACT;

net::CSBootyAwardList SomeAward() { return {.AwardItem = {{1, 1, 1}}}; }

void RunActivity(ResDef::ActivityType type) {
  ActivityDataMgr::Instance().OnActivityOpenConfig({.ActivityList = {{1, static_cast<int>(type)}}});
}

// Tiers of 300 and of 100; 300 was recharged on day 1, nothing on day 2 and 100 on day 3.
struct SuccessiveChargeRules : testing::Test {
  SuccessiveChargeRules() {
    RunActivity(kFestival);
    net::CSNotifyFestLianXuChargeCfg config;
    for (const int tier : {300, 100}) {
      for (int day = 1; day <= 5; ++day) config.LianXuChargeCfgList.push_back({tier, day, "", SomeAward()});
    }
    config.LianXuChargeCfgList[6].DaysBootyAwardList = SomeAward();  // of 100, for two days
    charges.Update(config);
    Charge(0);
    charges.Update(net::CSNfFestLianXuChargeAwardData{.DailyChargeAwardRecordList = {{1, 100}}});
  }

  void Charge(uint8_t isNextDayOpen) {
    charges.Update(net::CSNotifyFestLianXuChargeData{isNextDayOpen, {{1, 300}, {2, 0}, {3, 100}}});
  }

  std::vector<ChargeDayState> StatesOf(int tier) const {
    std::vector<ChargeDayState> states;
    for (const ChargeDay& day : charges.DaysOf(tier)) states.push_back(charges.StateOfDay(day));
    return states;
  }

  LianXuChargeData charges{kFestival};
};

TEST_F(SuccessiveChargeRules, EachTierJudgesTheDaysByItsOwnSum) {
  EXPECT_THAT(charges.Tiers(), ElementsAre(300, 100));
  EXPECT_THAT(StatesOf(300), ElementsAre(Ready, Missed, Chargeable, Later, Later));
  EXPECT_THAT(StatesOf(100), ElementsAre(Taken, Missed, Ready, Later, Later));
  Charge(1);
  EXPECT_THAT(StatesOf(300), ElementsAre(Ready, Missed, Missed, Chargeable, Later));
  ActivityDataMgr::Instance().OnRoleLogout();
  EXPECT_THAT(StatesOf(300), testing::Each(Later));
}

TEST_F(SuccessiveChargeRules, DaysAddUpAlsoWithGapsAndCallUntilTheyAreClaimed) {
  EXPECT_EQ(charges.CheckDaysByDiamond(100), 2);
  EXPECT_EQ(charges.CheckDaysByDiamond(300), 1);
  EXPECT_EQ(charges.StateOfTotal(100, 2), ClaimState::Ready);
  EXPECT_EQ(charges.StateOfTotal(300, 2), ClaimState::Open);
  EXPECT_TRUE(charges.CheckCanAwardByDiamond(300) && charges.CheckCanAwardByDiamond(100));

  charges.Update(net::CSNfFestLianXuChargeAwardData{{{1, 100}, {3, 100}}, {{2, 100}}});
  EXPECT_EQ(charges.StateOfTotal(100, 2), ClaimState::Taken);
  EXPECT_FALSE(charges.CheckCanAwardByDiamond(100));
  EXPECT_TRUE(charges.CheckLianXuRedNode());
}

TEST(RoundOfDaysRules, TodayCountsOnceItsSumIsReached) {
  RunActivity(kRounds);
  SuccessiveDayChargeData round;
  EXPECT_FALSE(round.HasRound());
  round.Update(net::CSNotifyNewLianXuChargeActCfg{{{4, SomeAward()}, {3, SomeAward()}}, {{100, 9}, {101, 30}}});
  round.Update(net::CSNotifyNewLianXuChargeActCfg{{{4, SomeAward()}, {3, SomeAward()}}, {}});
  EXPECT_EQ(round.CurRoundDayChargeTarget(), 30u);

  round.Update(net::CSNotifyNewLianXuChargeActData{.IsCharge = 0, .ChargeRMB = 12, .ChargeDays = 3});
  EXPECT_EQ(round.CurDay(), 4);
  EXPECT_THAT((std::array{round.GetDayCharged(3), round.GetDayCharged(4), round.GetDayCharged(5)}),
              ElementsAre(30, 12, 0));
  EXPECT_TRUE(round.CheckSuccessiveChargeDayRed());

  round.Update(net::CSNotifyNewLianXuChargeActData{.IsCharge = 1, .ChargeDays = 3, .AwardList = {3}});
  EXPECT_EQ(round.CurDay(), 3);
  EXPECT_FALSE(round.CheckSuccessiveChargeDayRed());
}

using SuccessiveCharges = PlayedGame;

TEST_F(SuccessiveCharges, DaysOfATierAreRechargedMissedAndClaimed) {
  Gm("openfunc 51");
  Tap("m_btnWelfare", "连续充值", "SheetTab[0]");
  Tap("ClaimRow[0]/m_btnGo");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("累计达标3天")));
  for (int day = 1; day <= 4; ++day) {
    if (day != 2) Gm("charge 12001");
    TapAt({20, 20});
    Skip(24 * 3600);
  }
  Await("ClaimRow[0]/m_btnGet");
  EXPECT_EQ(TextOf("ClaimRow[0]/m_textName"), "累计达标3天");
  Tap("ClaimRow[0]/m_btnGet");
  TapAt({20, 20});
  Tap("ClaimRow[2]/m_btnGet");  // after the two sums of days that are still ahead
  TapAt({20, 20});
  // Missed days and those ahead follow in the order of their numbers.
  EXPECT_THAT(TextsOf("ClaimRow/m_textName"),
              ElementsAre("累计达标7天", "累计达标12天", "第三日 · 充值60元宝", "第四日 · 充值60元宝",
                          "第二日 · 充值60元宝", "第五日 · 充值60元宝", "第六日 · 充值60元宝", "第七日 · 充值60元宝",
                          "第八日 · 充值60元宝", "第九日 · 充值60元宝", "第十日 · 充值60元宝", "第十一日 · 充值60元宝",
                          "第十二日 · 充值60元宝", "第一日 · 充值60元宝", "累计达标3天"));
  Tap("ClaimRow[4]/m_btnGo");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("已错过")));

  Restart();
  const LianXuChargeData& charges = WelfareDataMgr::Instance().LianXuCharge;
  EXPECT_EQ(charges.StateOfTotal(60, 3), ClaimState::Taken);
  EXPECT_EQ(charges.StateOfDay(charges.DaysOf(60)[0]), Taken);
}

TEST_F(SuccessiveCharges, WhatWasRechargedStaysInSightAfterTheEnd) {
  Gm("openfunc 51");
  Gm("charge 12001");
  TapAt({20, 20});
  Tap("m_btnWelfare", "连续充值", "SheetTab[0]");
  ASSERT_TRUE(IsShown("SheetTab[0]/m_goRedNote"));
  const std::vector<std::string> progress = TextsOf("ClaimRow/m_textProgress");
  Gm("endact 6");
  Wait(1.5);
  EXPECT_THAT(TextsOf("ClaimRow/m_textProgress"), testing::UnorderedElementsAreArray(progress));
  EXPECT_FALSE(IsShown("SheetTab[0]/m_goRedNote"));
}

TEST_F(SuccessiveCharges, ARoundCountsDaysAndTheNextBeginsAnew) {
  Gm("openfunc 51");
  Tap("m_btnWelfare", "每日续充");
  EXPECT_EQ(TextOf("ClaimRow[0]/m_textOther"), "去充值");
  Gm("charge 12001");
  TapAt({20, 20});
  EXPECT_EQ(TextOf("ClaimRow[1]/m_textOther"), "明日开启");
  EXPECT_EQ(TextOf("ClaimRow[2]/m_textOther"), "未解锁");
  Tap("ClaimRow[0]/m_btnGet");
  TapAt({20, 20});
  EXPECT_EQ(TextOf("ClaimRow[6]/m_textName"), "达标第1天");
  EXPECT_FALSE(IsShown("ClaimRow[6]/m_textProgress"));
  EXPECT_EQ(TextOf("m_textChargedDays"), "本轮已达标 1/7 天");

  Skip(10 * 24 * 3600);
  Await("the next round", [this] { return TextOf("m_textChargedDays") == "本轮已达标 0/7 天"; });
  EXPECT_EQ(TextOf("ClaimRow[0]/m_textName"), "达标第1天");
}

}  // namespace
}  // namespace TzGame
