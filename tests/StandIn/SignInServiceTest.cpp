// What the stand-in refuses of the daily sign-in, the funds and the month card.
#include <gmock/gmock.h>

#include "GameProto/net/CSChargeCheckReq.h"
#include "GameProto/net/FundMessages.h"
#include "GameProto/net/SignInMessages.h"
#include "Support/GameNative/ServedRole.h"

namespace StandIn {
namespace {

using namespace net;

// Claims sign-in days, fund rewards and month card rewards from a fresh server and compares the
// refusal texts, an empty one meaning accepted. Purchases are made with the GM line charge, and
// skipping the clock brings the next day on which a claim is possible.
struct SignInService : testing::Test {
  Server server{ServedRole::Options()};
  ServedRole role{server};
};

TEST_F(SignInService, SignsOneDayADayInOrderAndBeginsAnew) {
  // Day 2 is refused before day 1 has been signed, and with the same text after it.
  EXPECT_EQ(role.Refusal(CSDailySignActSignReq{2}), "今日已经签到，明日再来");
  EXPECT_EQ(role.Refusal(CSDailySignActSignReq{1}), "");
  EXPECT_EQ(role.Refusal(CSDailySignActSignReq{1}), "这一天已经签过了");
  EXPECT_EQ(role.Refusal(CSDailySignActSignReq{2}), "今日已经签到，明日再来");
  EXPECT_EQ(role.Refusal(CSSignTotalLoginAwardReq{3}), "尚未达成领取条件");
  EXPECT_EQ(role.Refusal(CSSignTotalLoginAwardReq{4}), "没有这份奖励");
  role.Skip(3 * kDay);  // missed days only come later
  EXPECT_EQ(role.Refusal(CSDailySignActSignReq{2}), "");
  // Makes 30 days with the 3 above, after which a new round begins with no day signed.
  role.Skip(27 * kDay);
  EXPECT_EQ(role.Last<CSGetDailySignActDataRes>().SignDay, 0);
}

TEST_F(SignInService, AFundWantsToBeBoughtAndReachedAndGivesOnce) {
  EXPECT_EQ(role.Refusal(CSReceiveSuperValueFundAwardReq{1}), "尚未购买基金");
  EXPECT_EQ(role.Refusal(CSMonthCardFundReceiveReq{}), "尚未购买月卡");
  for (const char* line : {"charge 40701", "charge 40703"}) server.RunGm(role.Role(), line);
  EXPECT_EQ(role.Refusal(CSReceiveSuperValueFundAwardReq{1}), "");
  EXPECT_EQ(role.Refusal(CSReceiveSuperValueFundAwardReq{1}), "奖励已经领取过了");
  EXPECT_EQ(role.Refusal(CSReceiveSuperValueFundAwardReq{2}), "尚未达成领取条件");
  EXPECT_EQ(role.Refusal(CSMonthCardFundReceiveReq{}), "");
  EXPECT_EQ(role.Refusal(CSMonthCardFundReceiveReq{}), "今日已经领取，明日再来");
  EXPECT_EQ(role.Refusal(CSChargeCheckReq{40701}), "已经购买过了");
}

TEST_F(SignInService, AMonthCardIsForSaleAgainTheDayAfterItsLastReward) {
  server.RunGm(role.Role(), "charge 40703");
  // Takes 29 rewards, each followed by a new day; the thirtieth is taken below.
  for (int day = 1; day < 30; ++day) {
    EXPECT_EQ(role.Refusal(CSMonthCardFundReceiveReq{}), "");
    role.Skip(kDay);
  }
  EXPECT_EQ(role.Refusal(CSChargeCheckReq{40703}), "已经购买过了");
  EXPECT_EQ(role.Refusal(CSMonthCardFundReceiveReq{}), "");
  // With the last reward taken the card still counts as owned for the rest of the day, so it can't
  // be bought twice for one day.
  EXPECT_EQ(role.Refusal(CSChargeCheckReq{40703}), "已经购买过了");
  role.Skip(kDay);
  EXPECT_EQ(role.Refusal(CSMonthCardFundReceiveReq{}), "尚未购买月卡");
  EXPECT_EQ(role.Refusal(CSChargeCheckReq{40703}), "");
}

}  // namespace
}  // namespace StandIn
