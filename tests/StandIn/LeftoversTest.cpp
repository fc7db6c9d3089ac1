// What somebody has paid for in an activity, and has not taken when it ends.
#include <gmock/gmock.h>

#include "GameProto/ResDef/ActivityType.h"
#include "GameProto/ResDef/CurrencyType.h"
#include "GameProto/net/CSNotifyActivityOpenConfig.h"
#include "GameProto/net/FundMessages.h"
#include "GameProto/net/LuckyGiftMessages.h"
#include "GameProto/net/SpringFestivalMessages.h"
#include "GameProto/net/XianJunMessages.h"
#include "Support/GameNative/ServedRole.h"
#include "standin/Service.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

using namespace net;
using enum ResDef::ActivityType;
using testing::ElementsAre;
using testing::IsEmpty;

struct Leftovers : testing::Test {
  // The diamonds in each mail of this title.
  std::vector<int32_t> DiamondsIn(const std::string& title) {
    std::vector<int32_t> diamonds;
    const CSBootyAwardItem diamond = Rewards::Parse("元宝×1").AwardItem[0];
    for (const CSMailData& mail : role.Player().Kept<Mailbox>().mails) {
      if (mail.Title != title) continue;
      const auto* item = FindIn(mail.AttachData.AwardItem, &CSBootyAwardItem::AwardItemType, diamond.AwardItemType);
      diamonds.push_back(item != nullptr ? item->AwardItemCnt : 0);
    }
    return diamonds;
  }
  void Pay(int goodsId) { server.RunGm(role.Role(), Format("charge {0}", goodsId)); }
  bool HearsOf(ResDef::ActivityType type) {
    return FindIn(role.Last<CSNotifyActivityOpenConfig>().ActivityList, &CSActivityOpenEntry::ActivityType,
                  static_cast<int32_t>(type)) != nullptr;
  }

  Server server{ServedRole::Options()};
  ServedRole role{server};
};

TEST_F(Leftovers, PricesThatNobodyFetchedComeBackOnce) {
  server.RunGm(role.Role(), "openfunc 329");
  role.Give("元宝×3000");
  role.Skip(6 * kDay);
  for (const int goods : {1, 2, 3}) ASSERT_EQ(role.Refusal(CSFreeBuyActBuyReq{goods}), "");
  ASSERT_EQ(role.Refusal(CSFreeBuyActReturnAwardReq{2}), "");
  role.Skip(7 * kDay);
  EXPECT_TRUE(HearsOf(ACTIVITY_TYPE_FREE_BUY));
  EXPECT_THAT(DiamondsIn("零元购"), IsEmpty());
  role.Skip(60 * kDay);  // past the next sales
  EXPECT_THAT(DiamondsIn("零元购"), ElementsAre(488 + 980));
  role.Skip(60 * kDay);
  EXPECT_THAT(DiamondsIn("零元购"), ElementsAre(488 + 980));
}

TEST_F(Leftovers, AnEndedActivityIsForThoseWhoHaveSomethingToTake) {
  server.RunGm(role.Role(), "openfunc 329");
  role.Skip(13 * kDay);
  EXPECT_FALSE(HearsOf(ACTIVITY_TYPE_FREE_BUY));
  EXPECT_FALSE(HearsOf(ACTIVITY_TYPE_XINCHUN_WEEK_CARD));
}

TEST_F(Leftovers, TheDaysOfACardComeByMailUnlessTheyWereTaken) {
  role.Skip(2 * kDay);
  Pay(42111);
  ASSERT_EQ(role.Refusal(CSXinChunWeekCardAwardReq{1}), "");
  role.Skip(10 * kDay);
  EXPECT_TRUE(HearsOf(ACTIVITY_TYPE_XINCHUN_WEEK_CARD));
  EXPECT_THAT(DiamondsIn("佳节周卡"), IsEmpty());
  role.Skip(7 * kDay);
  EXPECT_THAT(DiamondsIn("佳节周卡"), ElementsAre(200 + 300));

  for (const auto& [day, content] : {std::pair(3, 41431), {5, 41452}}) {
    ASSERT_EQ(role.Refusal(CSChangeLuckyWeekCardReq{static_cast<uint32_t>(day), static_cast<uint32_t>(content)}), "");
  }
  Pay(41302);
  role.Skip(28 * kDay);
  EXPECT_THAT(DiamondsIn("鸿福周卡"), ElementsAre(200 + 300));
}

TEST_F(Leftovers, ThePassSendsWhatItsLevelHadGiven) {
  Pay(44001);
  role.Player().GetServer().Act(role.Role(), [](Player& player) {
    player.Did({Deed::kSpent, 60 + 80, static_cast<int64_t>(ResDef::CurrencyType::CURRENCY_STMA)});
  });
  ASSERT_EQ(role.Refusal(CSXiaKeXingAwardReq{.XiaKeLevel = 1}), "");
  role.Skip(28 * kDay);
  EXPECT_THAT(DiamondsIn("侠客行"), ElementsAre(100));
  role.Skip(28 * kDay);
  EXPECT_THAT(DiamondsIn("侠客行"), ElementsAre(100, 20));  // the next round's first level is everybody's
}

TEST_F(Leftovers, FundsAndMonthCardLastAsLongAsAClientCanCount) {
  for (const int goods : {40701, 40702, 40703}) Pay(goods);
  for (const int days : {1826, 6 * 365}) {
    role.Skip(days * kDay);
    EXPECT_EQ(role.Last<CSNotifySuperValueFundData>().IsBuySuperValueFund, 1);
    EXPECT_EQ(role.Last<CSNotifyGrowFundData>().IsBuyGrowFund, 1);
    EXPECT_EQ(role.Last<CSNotifyMonthCardFundData>().IsBuyFund, 1);
    EXPECT_EQ(role.Refusal(CSMonthCardFundReceiveReq{}), "");
  }
  for (const CSActivityOpenEntry& activity : role.Last<CSNotifyActivityOpenConfig>().ActivityList) {
    EXPECT_LE(activity.EndTime, static_cast<uint32_t>(INT32_MAX)) << activity.ActivityType;
  }
}

}  // namespace
}  // namespace StandIn
