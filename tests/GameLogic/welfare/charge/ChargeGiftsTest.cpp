// The rewards for recharging and for spending, by their rules alone and played against the stand-in server.
#include <gmock/gmock.h>

#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameLogic/welfare/charge/ChargeClaims.h"
#include "GameProto/net/CumulativeChargeMessages.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::HasSubstr;
using enum ResDef::CurrencyType;

constexpr auto kChargeGift = ResDef::ActivityType::ACTIVITY_TYPE_CHARGE_GIFT;

TEST(TotalChargeRules, ATierCallsOnceItIsReachedUntilItIsClaimedAndWhileTheActivityRuns) {
  TotalChargeData charges(kChargeGift);
  charges.Update(net::CSGetCumuChargeConfRes{.CumuChargeActEntries = {{600}, {100}, {300}}});
  charges.Update(net::CSGetCumuChargeDataRes{300, {{100, 9}}});
  EXPECT_EQ(charges.Tiers().front().amount, 100);
  EXPECT_EQ(charges.StateOf(100), ClaimState::Taken);
  EXPECT_EQ(charges.StateOf(300), ClaimState::Ready);
  EXPECT_EQ(charges.StateOf(600), ClaimState::Open);

  EXPECT_FALSE(charges.CheckIsCanGetChargeEntry());
  ActivityDataMgr::Instance().OnActivityOpenConfig({.ActivityList = {{1, static_cast<int>(kChargeGift)}}});
  EXPECT_TRUE(charges.CheckIsCanGetChargeEntry());
  charges.Update(net::CSGetCumuChargeDataRes{300, {{100, 9}, {300, 9}}});
  EXPECT_FALSE(charges.CheckIsCanGetChargeEntry());
}

TEST(SpendingRules, EachTierCountsItsOwnCurrencyAndAClaimHoldsForTheGoalOfItsTime) {
  SpendingData spending;
  spending.Update(net::CSGetCumuConsumeConfRes{
      .EndTime = 50, .CumuConsumeActEntries = {{1, CURRENCY_GOLD, 100}, {2, CURRENCY_DIAMOND, 100}}});
  spending.Update(
      net::CSGetCumuConsumeDataRes{.CumuConsumeMoneyRecord = {{CURRENCY_GOLD, 100}, {CURRENCY_DIAMOND, 99}}});
  const std::vector<SpendingTier>& tiers = spending.Tiers();
  EXPECT_EQ(spending.StateOf(tiers[0]), ClaimState::Ready);
  EXPECT_EQ(spending.StateOf(tiers[1]), ClaimState::Open);
  EXPECT_TRUE(spending.IsHavaDoneActive());

  const auto claim = [&](int amount) {
    spending.Update(net::CSGetCumuConsumeDataRes{.CumuConsumeActAwardRecord = {{1, CURRENCY_GOLD, amount, 9}},
                                                 .CumuConsumeMoneyRecord = {{CURRENCY_GOLD, 100}}});
  };
  claim(80);
  EXPECT_TRUE(spending.IsHavaDoneActive());
  claim(100);
  EXPECT_FALSE(spending.IsHavaDoneActive());
}

using ChargeGifts = PlayedGame;

TEST_F(ChargeGifts, ARechargeReachesTiersThatAreTakenOnceAndSink) {
  Gm("openfunc 51");
  Tap("m_btnWelfare", "累计充值");
  EXPECT_FALSE(IsShown("ClaimRow/m_btnGet"));
  Gm("charge 12002");
  TapAt({20, 20});
  EXPECT_EQ(TextsOf("ClaimRow/m_textProgress").at(1), "300/300");
  Tap("ClaimRow[0]/m_btnGet");
  TapAt({20, 20});
  EXPECT_EQ(CountOf("ClaimRow/m_btnGet"), 1);
  EXPECT_EQ(TextOf("ClaimRow[6]/m_textName"), "累计充值 60 元宝");

  Restart();
  EXPECT_EQ(WelfareDataMgr::Instance().TotalCharge.StateOf(60), ClaimState::Taken);
  EXPECT_EQ(WelfareDataMgr::Instance().TotalCharge.StateOf(300), ClaimState::Ready);
}

TEST_F(ChargeGifts, SpendingIsRewardedUntilItsTimeIsOver) {
  Tap("m_btnWelfare", "累计消耗");
  Act([](StandIn::Player& player) {
    player.Grant(CURRENCY_GOLD, 30'000);
    player.Pay(CURRENCY_GOLD, 25'000);
  });
  Wait(1.5);
  EXPECT_EQ(TextOf("ClaimRow[0]/m_textProgress"), "20000/20000");
  Tap("ClaimRow[0]/m_btnGet");
  TapAt({20, 20});
  EXPECT_FALSE(IsShown("ClaimRow/m_btnGet"));

  Act([](StandIn::Player& player) {
    player.Grant(CURRENCY_DIAMOND, 100);
    player.Pay(CURRENCY_DIAMOND, 100);
  });
  Wait(1.5);
  const std::vector<Claim> claims = ClaimsOf(WelfareDataMgr::Instance().Spending, [](int) { FAIL(); });
  Skip(7 * 24 * 3600);
  claims[1].take();
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("奖励不可再领")));
}

}  // namespace
}  // namespace TzGame
