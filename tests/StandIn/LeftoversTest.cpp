// What somebody has earned or paid for in an activity, and has not taken when it ends.
#include <gmock/gmock.h>

#include "GameProto/ResDef/ActivityType.h"
#include "GameProto/ResDef/CurrencyType.h"
#include "GameProto/net/CSNotifyActivityOpenConfig.h"
#include "GameProto/net/CarnivalMessages.h"
#include "GameProto/net/ChargeGiftMessages.h"
#include "GameProto/net/CumulativeChargeMessages.h"
#include "GameProto/net/CustomBossMessages.h"
#include "GameProto/net/FestivalChargeMessages.h"
#include "GameProto/net/FestivalSignInMessages.h"
#include "GameProto/net/FireworksMessages.h"
#include "GameProto/net/FundMessages.h"
#include "GameProto/net/IslandGiftMessages.h"
#include "GameProto/net/JiangHuActivityMessages.h"
#include "GameProto/net/LuckyGiftMessages.h"
#include "GameProto/net/SignInMessages.h"
#include "GameProto/net/SpringFestivalMessages.h"
#include "GameProto/net/SpringWishMessages.h"
#include "GameProto/net/TimeLuckMessages.h"
#include "GameProto/net/TreasureHuntMessages.h"
#include "GameProto/net/TurntableMessages.h"
#include "GameProto/net/XianJunMessages.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Json.h"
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
  // The mails of this title, each as its goods and currencies.
  std::vector<std::string> MailsOf(const std::string& title) {
    std::vector<std::string> mails;
    for (const CSMailData& mail : role.Player().Kept<Mailbox>().mails) {
      if (mail.Title == title) mails.push_back(Goods(mail.AttachData));
    }
    return mails;
  }
  static std::string Goods(const RewardList& rewards) {
    std::set<std::string> goods;
    for (const auto& [item, count] : Rewards::AsPrice(rewards).goods) goods.insert(Format("{0}×{1}", item, count));
    for (const auto& [currency, amount] : Rewards::AsPrice(rewards).money) {
      goods.insert(Format("{0} {1}", amount, EnumName(currency)));
    }
    return testing::PrintToString(goods);
  }
  void Spend(ResDef::CurrencyType currency, int amount) {
    server.Act(role.Role(),
               [=](Player& player) { player.Did({Deed::kSpent, amount, static_cast<int64_t>(currency)}); });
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

TEST_F(Leftovers, TheDaysOfALuckyBagComeByMailToWhoeverHasOpenedIt) {
  role.Give("元宝×680");
  role.Skip(9 * kDay);
  ASSERT_EQ(role.Refusal(CSFuDaiActUnlockReq{}), "");
  ASSERT_EQ(role.Refusal(CSFuDaiActAwardReq{1}), "");
  role.Skip(7 * kDay);
  EXPECT_THAT(DiamondsIn("合服庆典"), ElementsAre(100 + 200 + 50));
  role.Skip(28 * kDay);
  EXPECT_THAT(DiamondsIn("合服庆典"), ElementsAre(100 + 200 + 50)) << "he opened none in the next round";
}

TEST_F(Leftovers, BoxesThatDrawsAndShotsHadFilledComeByMail) {
  ServedRole veteran(server, "veteran");
  for (const auto activity : {ACTIVITY_TYPE_XIANJIE_ACT, ACTIVITY_TYPE_TIME_LUCK_ACT}) {
    server.RunGm(veteran.Role(), Format("startact {0}", static_cast<int>(activity)));
  }
  veteran.Give("仙羽箭×40");
  for (int shot = 0; shot < 40; ++shot) ASSERT_EQ(veteran.Refusal(CSXianJieActArcheryReq{}), "");
  ASSERT_EQ(veteran.Refusal(CSTimeLuckActLotteryReq{.LotteryCnt = 1}), "");
  veteran.Skip(60 * kDay);
  for (const char* title : {"时来运转", "仙界庆典", "仙君宝库"}) {
    EXPECT_EQ(std::ranges::count(veteran.Player().Kept<Mailbox>().mails, title, &CSMailData::Title), 1) << title;
  }
}

TEST_F(Leftovers, TasksAndBoxesOfTheSevenDaysComeByMailOnceTheirLastDayIsOver) {
  ASSERT_EQ(role.Refusal(CSDrawnCarnivalTaskAwardReq{1, 101}), "");
  server.Act(role.Role(), [](Player& player) { player.Did({Deed::kWonStage, 40}); });
  Spend(ResDef::CurrencyType::CURRENCY_STMA, 180);
  ASSERT_EQ(role.Last<CSNotifyCarnivalTaskData>().TaskProgressCnt, 7);
  role.Skip(7 * kDay);
  EXPECT_THAT(DiamondsIn("七日狂欢"), IsEmpty()) << "he may still fetch them himself";
  server.RunGm(role.Role(), "setlevel 3");
  server.Act(role.Role(), [](Player& player) { player.Did({Deed::kWonChapter, 1, 1}); });
  role.Skip(kDay);
  constexpr int kTasksAndBox = 100, kThirdLevel = 40, kFirstChapter = 60;
  EXPECT_THAT(DiamondsIn("七日狂欢"), ElementsAre(kTasksAndBox + kThirdLevel + kFirstChapter));
  role.Skip(60 * kDay);
  EXPECT_THAT(DiamondsIn("七日狂欢"), ElementsAre(kTasksAndBox + kThirdLevel + kFirstChapter));
}

TEST_F(Leftovers, LevelsThatANewcomerReachedBeforeHisSevenDaysCountAmongTheirTasks) {
  role.Skip(8 * kDay);
  ServedRole newcomer(server, "bob");
  server.RunGm(newcomer.Role(), "setlevel 8");
  newcomer.Skip(2 * kDay);
  newcomer.Skip(8 * kDay);
  const auto& mails = newcomer.Player().Kept<Mailbox>().mails;
  const auto* mail = FindIn(mails, &CSMailData::Title, "七日狂欢");
  ASSERT_NE(mail, nullptr);
  constexpr int kFirstLogin = 50;
  EXPECT_THAT(Goods(mail->AttachData),
              testing::HasSubstr(Format("\"{0} CURRENCY_DIAMOND\"", kFirstLogin + 40 + 60 + 80)));
}

TEST_F(Leftovers, TasksOfTheCelebrationArePaidByMailAsFarAsTheirStageWasOpen) {
  role.Skip(2 * kDay);
  Spend(ResDef::CurrencyType::CURRENCY_STMA, 300);
  role.Skip(7 * kDay);
  const std::string loginAndStaminaOfTheFirstStage = "仙羽箭×5, 铜钱×5000";
  EXPECT_THAT(MailsOf("仙界庆典"), ElementsAre(Goods(Rewards::Parse(loginAndStaminaOfTheFirstStage))));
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
  // The next round's first level is everybody's. Its mail joins the one that was not opened yet.
  EXPECT_THAT(DiamondsIn("侠客行"), ElementsAre(100 + 20));
}

// The round of the pass and the week of the treasury are followed at once by the next, in which nothing is reached yet.
TEST_F(Leftovers, WhoOrdersARightForARoundDoesNotPayOnceItIsOver) {
  const auto ask = [&](const std::string& target) {
    return JsonValue::Parse(server.Http().Answer(HttpRequest::For(target))->body).value();
  };
  const auto order = [&](int goodsId) {
    return "/pay?order=" + ask(Format("/order?uin={0}&roleid={1}&goodid={2}", role.Role().uin,
                                      role.Role().Base().RoleID, goodsId))["OrderID"]
                               .AsString();
  };
  const int treasury = 37600, pass = 44001;
  for (const auto& [goodsId, daysToLast] : {std::pair(treasury, 11), {pass, 15}}) {
    role.Skip(daysToLast * kDay + 12 * kHour - kMinute);
    const std::string late = order(goodsId);
    role.Skip(2 * kMinute);
    EXPECT_EQ(ask(late)["ret"].AsInt(), 2) << goodsId;
    EXPECT_EQ(ask(order(goodsId))["ret"].AsInt(), 0) << goodsId;
    role.Skip(12 * kHour - kMinute);
  }
  role.Skip(28 * kDay);
  role.Skip(-7 * int64_t{kDay});
  EXPECT_EQ(ask(order(pass))["ret"].AsInt(), 0) << "only the clock was set back";
}

TEST_F(Leftovers, WhatWasEarnedAndNotClaimedComesOnceAfterTheEnd) {
  using enum ResDef::CurrencyType;
  struct Earned {
    const char* title;
    ResDef::ActivityType activity;
    std::function<void()> earn;  // more than is left of it
    const char* left;
  };
  const auto take = [this](const auto& request) { EXPECT_EQ(role.Refusal(request), ""); };
  const Earned kEarned[] = {
      {"累充豪礼", ACTIVITY_TYPE_CHARGE_GIFT,
       [&] {
         Pay(12002);
         take(CSGetCumuChargeAwardReq{60});
       },
       "侠客帖×6, 灵兽丹×30"},
      {"千金一掷", ACTIVITY_TYPE_CONSUME_GIFT,
       [&] {
         Spend(CURRENCY_DIAMOND, 500);
         take(CSGetCumuConsumeAwardReq{2});
       },
       "侠客帖×3, 引气符×8, 紫纹灵芝×10"},
      {"连充豪礼", ACTIVITY_TYPE_LIANXU_CHARGE,
       [&] {
         for (int day = 1; day <= 3; ++day) {
           Pay(12001);
           role.Skip(kDay);
         }
         take(CSGetLianXuChargeAwardReq{1, 2, 60});
         take(CSGetLianXuChargeAwardReq{1, 3, 60});
       },
       "体力×30, 器魂×62, 英雄帖×1, 元宝×60"},
      {"月满金樽", ACTIVITY_TYPE_FEST_CUMU_CHARGE,
       [&] {
         Pay(12002);
         take(CSGetFestCumuChargeAwardReq{60});
       },
       "侠客帖×3, 灵兽丹×30, 流云锦×1"},
      {"良宵豪饮", ACTIVITY_TYPE_FEST_CUMU_CONSUME, [&] { Spend(CURRENCY_STMA, 150); }, "扫荡券×3, 引气符×3"},
      {"玉兔捣金", ACTIVITY_TYPE_FEST_LIANXU_CHARGE, [&] { Pay(12001); }, "体力×40, 器魂×100"},
      {"五谷丰登", ACTIVITY_TYPE_RICE_FULL_ACT,
       [&] {
         Pay(12003);
         take(CSRiceFullActCellReq{41511});
       },
       "侠客帖×2, 流云锦×2, 元宝×200, 百炼宝匣×1"},
      {"元宝回馈", ACTIVITY_TYPE_RETURN_DIAMOND_ACT, [&] { Pay(12002); }, "回馈券×120"},
      {"烟花庆典", ACTIVITY_TYPE_YANHUA,
       [&] {
         role.Give("火树银花×20");
         take(CSYanHuaActChouJiangReq{10});
         take(CSYanHuaActStageAwardReq{1});
         take(CSYanHuaActChouJiangReq{10});
         Spend(CURRENCY_STMA, 31);
       },
       "元宝×30, 引气符×8, 火树银花×3"},
      {"许愿", ACTIVITY_TYPE_XINCHUN_WISH,
       [&] {
         take(CSChangeWishAwardReq{.Day = 1,
                                   .BootyList = {{.BootyID = 1}, {.BootyID = 2}, {.BootyID = 3}, {.BootyID = 4}}});
       },
       "侠客帖×3, 器魂×150, 百年山参×3, 描金漆×2"},
      {"幸运转盘", ACTIVITY_TYPE_TURNTABLE,
       [&] {
         role.Give("元宝×450");
         take(CSTurntableTurnReq{1, 10});
       },
       "引气符×5, 紫纹灵芝×2"},
      {"洞府寻宝", ACTIVITY_TYPE_CAVE_TREASURE, [&] { Pay(12002); }, "鹤嘴锄×10"},
      {"寻宝之旅", ACTIVITY_TYPE_TREASURE_HUNT_ACT,
       [&] {
         Pay(12002);
         role.Give("寻宝骰子×21");
         while (role.Last<CSNotifyTreasureHuntActData>().CompleteCircle == 0) take(CSTreasureHuntRollDiceReq{1});
       },
       "寻宝骰子×12, 侠客帖×2"},
      {"问剑盛典", ACTIVITY_TYPE_THEME_ACT, [&] { Spend(CURRENCY_STMA, 60); }, "引气符×3, 扫荡券×3"},
      {"连续充值", ACTIVITY_TYPE_NEW_LIANXU_CHARGE_ACT, [&] { Pay(12002); }, "元宝×60, 历练丹×1, 体力×30"},
      {"夺宝阁", ACTIVITY_TYPE_SNATCH_TREASURE, [&] { Spend(CURRENCY_DIAMOND, 400); }, "夺宝券×10"},
      {"签到", ACTIVITY_TYPE_SIGN_ACT,
       [&] {
         for (int day = 1; day <= 3; ++day) {
           take(CSDailySignActSignReq{day});
           role.Skip(kDay);
         }
       },
       "历练丹×1, 元宝×50"},
  };
  for (const Earned& earned : kEarned) {
    SCOPED_TRACE(earned.title);
    server.Act(role.Role(), [](Player& player) { player.Kept<Mailbox>() = {}; });
    server.RunGm(role.Role(), Format("startact {0}", static_cast<int>(earned.activity)));
    earned.earn();
    EXPECT_THAT(MailsOf(earned.title), IsEmpty());
    role.Skip(60 * kDay);
    EXPECT_THAT(MailsOf(earned.title), ElementsAre(Goods(Rewards::Parse(earned.left))));
    server.Act(role.Role(), [](Player& player) { player.Kept<Mailbox>() = {}; });
    role.Skip(60 * kDay);
    EXPECT_THAT(MailsOf(earned.title), testing::Not(testing::Contains(Goods(Rewards::Parse(earned.left)))));
  }
}

TEST_F(Leftovers, ADailyTaskThatTookDiamondsComesByMailWhenItsDayIsOver) {
  for (const auto& [title, activity, reward] :
       {std::tuple("洞府寻宝", ACTIVITY_TYPE_CAVE_TREASURE, "鹤嘴锄×{0}"),
        std::tuple("寻宝之旅", ACTIVITY_TYPE_TREASURE_HUNT_ACT, "寻宝骰子×{0}")}) {
    SCOPED_TRACE(title);
    const auto goods = [reward](int count) { return Goods(Rewards::Parse(Format(reward, count))); };
    server.RunGm(role.Role(), Format("startact {0}", static_cast<int>(activity)));
    Spend(ResDef::CurrencyType::CURRENCY_DIAMOND, 200);
    for (int day = 0; day < 2; ++day) {
      role.Skip(kDay);
      EXPECT_THAT(MailsOf(title), ElementsAre(goods(3)));
    }
    Spend(ResDef::CurrencyType::CURRENCY_DIAMOND, 200);
    role.Skip(60 * kDay);
    EXPECT_THAT(MailsOf(title), ElementsAre(goods(6)));
  }
}

TEST_F(Leftovers, GiftsOfLoginDaysComeByMailUnlessTheyWereTaken) {
  role.Skip(2 * kDay);
  role.Skip(kDay);
  ASSERT_EQ(role.Refusal(CSFestivalSignActSignReq{1}), "");
  role.Skip(4 * kDay);
  EXPECT_THAT(MailsOf("佳节连登"), IsEmpty());
  role.Skip(4 * kDay);
  const std::string secondToFourth = "历练丹×1, 体力×30, 侠客帖×1, 玄铁×20, 钱袋×1, 流云锦×1, 精铁钥匙×1";
  EXPECT_THAT(MailsOf("佳节连登"), ElementsAre(Goods(Rewards::Parse(secondToFourth))));
}

TEST_F(Leftovers, TurnsThatARechargeHadEarnedAreMadeAfterTheEnd) {
  Pay(12001);
  role.Skip(60 * kDay);
  EXPECT_THAT(MailsOf("幸运转盘"), testing::SizeIs(1));
}

TEST_F(Leftovers, ABossThatWasBeatenPaysOnTheNextDayIfNobodyAsked) {
  server.Act(role.Role(), [](Player& player) {
    player.Synced<CSNotifyCustomBossPlayerData>() = {.BestHardPointToday = 80, .AwardList = {{40}}};
  });
  role.Skip(kDay);
  EXPECT_THAT(MailsOf("伏魔擂"), testing::SizeIs(1));
  role.Skip(kDay);
  EXPECT_THAT(MailsOf("伏魔擂"), testing::SizeIs(1));
}

TEST_F(Leftovers, WhoComesAfterTheEndHearsOfNothingThatIsOver) {
  for (int day = 1; day <= 45; ++day) {
    role.Skip(kDay);
    ServedRole late{server, Format("day{0}", day)};
    for (const CSActivityOpenEntry& activity : late.Last<CSNotifyActivityOpenConfig>().ActivityList) {
      EXPECT_GT(activity.EndTime, server.Now()) << "day " << day << ", activity " << activity.ActivityType;
    }
  }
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
