// What the stand-in refuses at the festivals, also when a client asks that does not check.
#include <gmock/gmock.h>

#include "GameProto/net/FestivalChargeMessages.h"
#include "GameProto/net/FestivalSignInMessages.h"
#include "GameProto/net/ThemeActivityMessages.h"
#include "Support/GameNative/ServedRole.h"

namespace StandIn {
namespace {

using namespace net;

TEST(HolidayService, GivesNothingBeforeItsDaysAndNothingThatIsNotDue) {
  Server server{ServedRole::Options()};
  ServedRole role{server};
  const std::string shut = role.Refusal(CSGetFestCumuChargeAwardReq{60});
  EXPECT_EQ(shut, "活动未开启或已结束");
  EXPECT_EQ(role.Refusal(CSThemeActTaskFinishReq{1}), shut);
  EXPECT_EQ(role.Refusal(CSFestLevelLimitGiftBuyReq{201}), shut);

  role.Skip(14 * kDay);
  EXPECT_EQ(role.Refusal(CSGetFestCumuChargeAwardReq{61}), "没有这档奖励");
  EXPECT_EQ(role.Refusal(CSGetFestCumuChargeAwardReq{60}), "尚未达成领取条件");
  EXPECT_EQ(role.Refusal(CSGetFestCumuConsumeAwardReq{1}), "尚未达成领取条件");
  EXPECT_EQ(role.Refusal(CSGetFestLianXuChargeAwardReq{1, 1, 60}), "尚未达成领取条件");
  EXPECT_EQ(role.Refusal(CSGetFestLianXuChargeAwardReq{1, 99, 60}), "没有这一天");
  EXPECT_EQ(role.Refusal(CSFestivalJiziExchangeReq{1}), "灯笺·花不足");
  for (int i = 0; i < 5; ++i) EXPECT_EQ(role.Refusal(CSFestLevelLimitGiftBuyReq{201}), "");
  EXPECT_EQ(role.Refusal(CSFestLevelLimitGiftBuyReq{201}), "已达购买上限");
}

}  // namespace
}  // namespace StandIn
