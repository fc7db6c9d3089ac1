// The two funds and the month card: which of their rewards can be had, and buying and claiming by taps.
#include <gmock/gmock.h>

#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/net/FundMessages.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using enum net::FundStateType;
using testing::ElementsAre;

std::vector<int> MarksOf(const FundData& fund) {
  std::vector<int> marks;
  for (const FundReward& reward : fund.Rewards()) marks.push_back(reward.mark);
  return marks;
}

TEST(Fund, TheCardGivesOneDayAfterTheOther) {
  const struct {
    net::CSNotifyMonthCardFundData card;
    std::vector<net::FundStateType> states;
    bool canClaim;
    bool isEnd;
  } kCases[] = {
      {{0, 1, 0}, {FUND_STATE_CANNOT, FUND_STATE_CANNOT, FUND_STATE_CANNOT}, false, false},
      {{1, 1, 0}, {FUND_STATE_DONE, FUND_STATE_CAN, FUND_STATE_WAIT}, true, false},
      {{1, 1, 1}, {FUND_STATE_DONE, FUND_STATE_WAIT, FUND_STATE_WAIT}, false, false},
      {{1, 3, 0}, {FUND_STATE_DONE, FUND_STATE_DONE, FUND_STATE_DONE}, false, true},
      {{0, 3, 0}, {FUND_STATE_DONE, FUND_STATE_DONE, FUND_STATE_DONE}, false, true},
  };
  for (const auto& test : kCases) {
    FundData card(ResDef::ActivityType::ACTIVITY_TYPE_MONTH_CARD_FUND);
    card.Update(test.card);
    card.Update(net::CSNotifyMonthCardFundCfg{.ParamCfgList = {{112, 7}, {113, 250}}, .FundCfgList = {{1}, {2}, {3}}});
    EXPECT_THAT((std::vector{card.StateOf(1), card.StateOf(2), card.StateOf(3)}), test.states);
    EXPECT_EQ(card.CanClaim(), test.canClaim);
    EXPECT_EQ(card.IsSignEnd(), test.isEnd);
    EXPECT_EQ(card.GoodsID(), 7u);
  }
}

TEST(Fund, APartialPushChangesOnlyItsDaysAndClaimedOnesSink) {
  FundData fund(ResDef::ActivityType::ACTIVITY_TYPE_SUPER_VALUE_FUND);
  EXPECT_TRUE(fund.IsSignEnd());
  fund.Update(net::CSNotifySuperValueFundCfg{.SuperFundParam = {.ReturnRatio = 2.5f},
                                             .SuperValueFundCfg = {{3}, {1}, {2}, {4}}});
  EXPECT_EQ(fund.ReturnRatio(), "2.5");
  // Nothing is known of the fourth day.
  fund.Update(net::CSNotifySuperValueFundData{.IsTotal = 1, .SuperValueFundData = {{1, 1}, {2, 2}, {3, 3}}});
  EXPECT_THAT(MarksOf(fund), ElementsAre(2, 3, 4, 1));
  fund.Update(net::CSNotifySuperValueFundData{.IsTotal = 0, .SuperValueFundData = {{2, 1}}});
  EXPECT_THAT(MarksOf(fund), ElementsAre(3, 4, 1, 2));
  EXPECT_FALSE(fund.CanClaim() || fund.IsSignEnd());
  fund.Update(net::CSNotifySuperValueFundData{.IsTotal = 1, .SuperValueFundData = {{1, 1}}});
  EXPECT_TRUE(fund.IsSignEnd());
}

using FundPages = PlayedVeteran;

TEST_F(FundPages, AFundIsBoughtOnceAndRewardsAllLevelsSoFar) {
  Tap("m_btnSignIn", "成长");
  EXPECT_EQ(TextOf("m_btnMoney/row/m_textCost"), "98元");
  EXPECT_EQ(CountOf("DayCell/m_goRed"), 0);
  Gm("charge 40702");
  TapAt({375, 60});
  EXPECT_EQ(TextOf("m_btnMoney/row/m_textCost"), "已购买");
  const FundData& fund = WelfareDataMgr::Instance().GrowFund;
  Tap("达到3级");
  TapAt({375, 60});
  EXPECT_EQ(fund.StateOf(3), FUND_STATE_DONE);
  EXPECT_EQ(fund.Rewards().back().mark, 3);
  Tap("达到60级");
  EXPECT_EQ(TopWindow(), "SignInUI");
  Restart();
  EXPECT_TRUE(fund.IsBought());
  EXPECT_EQ(fund.StateOf(3), FUND_STATE_DONE);
}

TEST_F(FundPages, ATabStaysQuietOnceSeenAndGoesWithItsLastReward) {
  Tap("m_btnSignIn");
  EXPECT_TRUE(IsShown("DockTab[2]/m_goRedNote"));
  Tap("成长");
  EXPECT_FALSE(IsShown("DockTab[2]/m_goRedNote"));

  Tap("月卡", "DayCellGrand");
  TapAt({375, 60});
  EXPECT_FALSE(IsShown("DockTab[3]/m_goRedNote"));
  WelfareDataMgr::Instance().MonthCardFund.Update(
      net::CSNotifyMonthCardFundData{.IsBuyFund = 1, .ReceiveDay = 30, .IsReceiveToday = 1});
  Tap("m_btnClose", "m_btnSignIn");
  EXPECT_FALSE(IsShown("月卡"));
}

}  // namespace
}  // namespace TzGame
