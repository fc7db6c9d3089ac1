// The festival of the season, played against the stand-in server.
#include "GameLogic/festival/holiday/HolidayActDataMgr.h"
#include "GameProto/ResDef/ActivityType.h"
#include "GameProto/net/CSGetFestCumuChargeConfRes.h"
#include "GameProto/net/CSGetFestCumuChargeDataRes.h"
#include "GameProto/net/CSNotifyActivityOpenConfig.h"
#include "GameProto/net/CSNotifyFestLevelLimitGiftCfg.h"
#include "GameProto/net/CSNotifyFestLevelLimitGiftData.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

constexpr double kDaySeconds = 24 * 3600;

class Holiday : public PlayedVeteran {
 protected:
  void SetUp() override {
    PlayedVeteran::SetUp();
    EXPECT_FALSE(IsShown("m_btnHoliday"));
    Skip(14 * kDaySeconds);
    Wait(1.5);
  }

  void CloseRewards() { TapAt({375, 20}); }

  const HolidayActDataMgr& festival = HolidayActDataMgr::Instance();
};

TEST_F(Holiday, OpensOnItsWordsInTheSkinThatTheServerNames) {
  EXPECT_EQ(TextOf("m_btnHoliday/m_textName"), "中秋灯会");
  Tap("m_btnHoliday");
  EXPECT_TRUE(IsShown("HolidayCollectWordsUI"));
  EXPECT_EQ(TextsOf("DockTab/m_textName"),
            (std::vector<std::string>{"累计充值", "累计消耗", "连续充值", "限购礼包", "集字"}));
  EXPECT_EQ(SpriteOf("HolidayCollectWordsUI/m_itemBanner/m_imgActive"), "banner_midautumn");
  EXPECT_EQ(SpriteOf("HolidayActUI/m_goDock"), "midautumn_bk_mjz02");

  Act([](StandIn::Player& player) { player.Push(net::CSNotifyFestActCfg{.Banner = "banner_moon"}); });
  Wait(0.5);
  EXPECT_EQ(SpriteOf("HolidayCollectWordsUI/m_itemBanner/m_imgActive"), "banner_moon");
}

TEST_F(Holiday, EachActivityPaysItsOwnAndKeepsWhatWasTaken) {
  Gm("charge 12002");
  CloseRewards();
  Tap("m_btnHoliday", "累计充值", "ClaimRow[0]/m_btnGet");
  CloseRewards();
  Tap("连续充值", "SheetTab[0]", "ClaimRow[3]/m_btnGet");  // after the sums of days that are still ahead
  CloseRewards();
  Tap("限购礼包", "GiftRow[1]/m_btnBuy");
  CloseRewards();
  Act([](StandIn::Player& player) { player.Pay(ResDef::CurrencyType::CURRENCY_GOLD, 24'000); });
  Tap("累计消耗");
  Wait(1.5);
  Tap("ClaimRow[0]/m_btnGet");
  CloseRewards();
  Tap("集字", "ExchangeRow[1]/m_btnGet");
  CloseRewards();

  Restart();
  EXPECT_EQ(festival.TotalCharge.StateOf(60), ClaimState::Taken);
  EXPECT_EQ(festival.TotalCharge.StateOf(300), ClaimState::Ready);
  EXPECT_EQ(festival.LianXuCharge.StateOfDay(festival.LianXuCharge.DaysOf(60)[0]), ChargeDayState::Taken);
  EXPECT_EQ(festival.LevelLimitGift.GetBuyCntByDangwei(202), 1);
  EXPECT_EQ(festival.Spending.StateOf(festival.Spending.Tiers()[0]), ClaimState::Taken);
  EXPECT_EQ(festival.WordExchange.GetGiftExchangeCountByDangwei(2), 1u);
}

TEST_F(Holiday, ItsEntryFollowsWhatTheServerTells) {
  const auto push = [this](const auto& message) {
    Act([&](StandIn::Player& player) { player.Push(message); });
    Wait(0.5);
  };
  const auto run = [&](ResDef::ActivityType type) {
    push(net::CSNotifyActivityOpenConfig{.ActivityList = {{.ActivityType = static_cast<int>(type)}}});
  };
  push(net::CSNotifyFestActCfg{.EntranceName = "月夕"});
  EXPECT_EQ(TextOf("m_btnHoliday/m_textName"), "月夕");

  run(ResDef::ActivityType::ACTIVITY_TYPE_FEST_LEVEL_LIMIT_GIFT);
  push(net::CSNotifyFestLevelLimitGiftCfg{.GiftDataList = {{.DangWei = 1, .MaxBuyCnt = 1}}});
  push(net::CSNotifyFestLevelLimitGiftData{});
  EXPECT_TRUE(IsShown("m_btnHoliday/m_goRedPoint"));
  push(net::CSNotifyFestLevelLimitGiftData{.LevelLimitGiftList = {{.DangWei = 1, .BuyCnt = 1}}});
  EXPECT_FALSE(IsShown("m_btnHoliday/m_goRedPoint"));

  run(ResDef::ActivityType::ACTIVITY_TYPE_FEST_CUMU_CHARGE);
  push(net::CSGetFestCumuChargeConfRes{.FestCumuChargeActEntries = {{.CumuMoneyNum = 60}}});
  push(net::CSGetFestCumuChargeDataRes{.CumuMoneyNum = 60});
  EXPECT_TRUE(IsShown("m_btnHoliday/m_goRedPoint"));
  push(net::CSGetFestCumuChargeDataRes{.CumuMoneyNum = 60, .FestCumuChargeActAwardRecord = {{.CumuMoney = 60}}});
  EXPECT_FALSE(IsShown("m_btnHoliday/m_goRedPoint"));
}

TEST_F(Holiday, NothingOfARoleOutlivesItsLogout) {
  ASSERT_NE(festival.FestActCfg(), nullptr);
  HolidayActDataMgr::Instance().OnRoleLogout();
  EXPECT_EQ(festival.FestActCfg(), nullptr);
  EXPECT_EQ(festival.SkinSprite("bk_mjz"), "");
  EXPECT_TRUE(festival.TotalCharge.Tiers().empty() && festival.LianXuCharge.Tiers().empty() &&
              festival.LevelLimitGift.LevelLimitGiftCfgs().empty());
}

}  // namespace
}  // namespace TzGame
