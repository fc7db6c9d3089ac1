// The spring festival, by its rules alone and played by taps against the stand-in server.
#include <gmock/gmock.h>

#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/events/ISpringActivityUI.h"
#include "GameLogic/festival/spring/SpringActivityDataMgr.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "Support/GameLogic/SampleRewards.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

constexpr double kDay = 24 * 3600;

SpringActivityDataMgr& Spring() { return SpringActivityDataMgr::Instance(); }

TEST(SpringRules, TheFirstConfigurationThatHasASkinDecides) {
  EXPECT_EQ(Spring().GetActivityType(), 1u);
  Spring().Update(net::CSNotifyXinChunJiziCfg{.ActivityType = 2});
  EXPECT_EQ(Spring().GetActivityType(), 2u);
  Spring().Update(net::CSXinChunWishAwardCfg{.ActivityType = 4});
  EXPECT_EQ(Spring().GetActivityType(), 4u);
}

TEST(SpringRules, TheGiftAfterTheLastBoughtIsOnOffer) {
  Spring().Update(net::CSXinChunWishCumuGiftCfgRes{.CumuGiftCfg = {{5}, {3}, {7}}});
  struct Case {
    int lastBought;
    int offered;
  };
  for (const Case& step : {Case{0, 3}, {3, 5}, {5, 7}, {7, 7}, {4, 0}}) {
    Spring().Update(net::CSXinChunWishAwardData{.LastBuyCumuDay = step.lastBought});
    const net::CSCumuGiftEntryCfg* gift = Spring().Wishes().GiftOnOffer();
    EXPECT_EQ(gift != nullptr ? gift->Day : 0, step.offered) << "after " << step.lastBought;
  }
}

TEST(SpringRules, PacksAreThoseThatTheShopSellsInItsOrder) {
  for (const auto& [id, place] : {std::pair(1u, 9), {2u, 5}, {3u, 7}}) {
    Spring().UpdateSuperGiftShopData({.GoodsID = id, .SortID = place});
  }
  Spring().Update(net::CSNotifyXinChunLimitGiftCfg{.GiftDataList = {{1}, {4}, {2}}});
  const std::vector<GiftBagData> packs = Spring().GetChaozhiGiftData();
  ASSERT_EQ(packs.size(), 2u);
  EXPECT_EQ(packs[0].GoodsID, 2u);
  EXPECT_EQ(packs[1].GoodsID, 1u);
}

struct SpringFestival : PlayedGame {
  void SetUp() override {
    PlayedGame::SetUp();
    Gm("setlevel 6");
    Skip(2 * kDay);
    Restart();  // which spares him the cards of new functions
  }
  void CloseReward() {
    Await("GetRewardUI");
    TapAt({20, 20});
  }
  // Another activity may offer its gift on a new day, over all that is open.
  void CloseOffer() {
    if (IsShown("FestivalActivityGiftUI")) Tap("FestivalActivityGiftUI/m_btnClose");
  }
};

TEST_F(SpringFestival, FourWishesOfOneDayAreReceivedOnTheNextAndARechargeDoublesThem) {
  Tap("m_btnSpring", "m_btnWish2", "m_btnEquip");
  EXPECT_THAT(TakeTips(), Contains("请选择奖励"));
  Tap("PoolPrizeCell[0]", "PoolPrizeCell[3]", "PoolPrizeCell[4]", "PoolPrizeCell[5]", "PoolPrizeCell[6]");
  EXPECT_EQ(TextOf("SpringWishChooseUI/m_textTips"), "请选择奖励（4/4）");
  Tap("PoolPrizeCell[5]", "PoolPrizeCell[6]", "m_btnEquip");
  EXPECT_EQ(CountOf("WishTag"), 4);
  EXPECT_TRUE(IsShown("m_btnWish"));

  Gm("charge 12001");
  CloseReward();
  EXPECT_TRUE(IsShown("m_goTipsAlreRecharge"));
  Skip(kDay);
  Await("m_btnGet");
  Restart();
  EXPECT_TRUE(Spring().CheckNeedReceive());
  const uint32_t lacquer = CurrentRole()->GetItemNum(23320);
  Tap("m_btnSpring", "m_btnGet");
  CloseReward();
  const auto& wished = Spring().Wishes().GetWishCfg().AwardList[3].BootyAwardList.AwardItem;
  EXPECT_EQ(CurrentRole()->GetItemNum(23320), lacquer + 2 * wished[0].AwardItemCnt);
  EXPECT_TRUE(IsShown("m_btnWish2"));
}

TEST_F(SpringFestival, NoWishIsMadeThatCouldNotBeReceived) {
  Tap("m_btnSpring");
  Skip(9 * kDay);
  Wait(1);
  CloseOffer();
  Tap("m_btnWish2");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("今日结束")));
  Skip(kDay);
  Wait(1);
  CloseOffer();
  Tap("m_btnWish2");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("已经结束")));
}

TEST_F(SpringFestival, LoginGiftsAreSoldOneAfterTheOther) {
  Give("元宝×1000");
  Tap("m_btnSpring", "m_btnBox", "SpringWishBuyBoxUI/m_btnGo");
  CloseReward();
  Tap("m_btnBox", "SpringWishBuyBoxUI/m_btnGo");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("天数不足")));
  for (int day = 0; day < 4; ++day) {
    Skip(kDay);
    Wait(1.5);
  }
  Tap("SpringWishBuyBoxUI/m_btnGo");
  CloseReward();
  Tap("m_btnBox", "SpringWishBuyBoxUI/m_btnGo");
  CloseReward();
  Tap("m_btnBox");
  EXPECT_FALSE(IsShown("SpringWishBuyBoxUI/m_btnGo"));
}

TEST_F(SpringFestival, TheWeekCardIsPaidOnceAndGivesEachOfItsDays) {
  Tap("m_btnSpring", "周卡", "DayCell[0]");
  EXPECT_FALSE(IsShown("GetRewardUI"));
  TapAt({20, 20});
  EXPECT_EQ(TextOf("m_btnBuy/m_textName"), "30元");
  Gm("charge 42111");
  CloseReward();
  Tap("m_btnBuy");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("已购买")));
  Tap("DayCell[0]");
  CloseReward();
  EXPECT_FALSE(Spring().IsNeedFestivalSignRed());
  // Also after the festival's end.
  Skip(12 * kDay);
  Restart();
  EXPECT_EQ(Spring().CardDays().StateOf(1), ClaimState::Taken);
  Tap("m_btnSpring", "DayCellGrand");
  CloseReward();
}

TEST_F(SpringFestival, APackIsBoughtUpToItsLimit) {
  Tap("m_btnSpring", "礼包");
  EXPECT_EQ(TextOf("GiftRow[0]/m_textName"), "迎岁小礼");
  Gm("charge 42101");
  CloseReward();
  Tap("m_btnClose", "m_btnSpring", "礼包");
  EXPECT_EQ(TextOf("GiftRow[5]/m_textName"), "迎岁小礼");
  EXPECT_EQ(TextOf("GiftRow[5]/m_textLimit"), "剩余 0/1");
}

TEST_F(SpringFestival, SetsOfWordsAreExchanged) {
  Give("福字·大×2, 福字·吉×1");
  Tap("m_btnSpring", "集福");
  EXPECT_TRUE(Spring().CheckCanGetFestivalExchange());
  Tap("ExchangeRow[3]/m_btnGet");
  CloseReward();
  EXPECT_EQ(Spring().Words().GetGiftExchangeCountByDangwei(4), 1u);
  EXPECT_EQ(ActorHelper::GetItemNum(42000), 0u);

  Gm("endact 41");
  Give("福字·大×2, 福字·吉×1");
  Tap("ExchangeRow[3]/m_btnGet");
  CloseReward();
  EXPECT_EQ(Spring().Words().GetGiftExchangeCountByDangwei(4), 2u) << "in the days after the end";
}

TEST_F(SpringFestival, TheServerChoosesTheSkinAndTheWarmOneTellsTheTimeOfItsWishesAlone) {
  struct Skin {
    const char* line;
    const char* window;
    bool countsDownEverywhere;
  };
  for (const Skin& skin : {Skin{"springskin 1", "WarmthActivityUI", false},
                           {"springskin 2", "CoolActivityUI", true},
                           {"springskin 4", "SpringActivityUI", true}}) {
    Gm(skin.line);
    Tap("m_btnSpring");
    EXPECT_EQ(TopWindow(), skin.window);
    EXPECT_TRUE(IsShown("m_itemTime"));
    EXPECT_TRUE(IsShown("m_btnRule"));
    Tap("礼包");
    EXPECT_EQ(IsShown("m_itemTime"), skin.countsDownEverywhere) << skin.window;
    EXPECT_EQ(IsShown("m_btnRule"), skin.countsDownEverywhere) << skin.window;
    Tap("m_btnClose");
  }
  Gm("springskin 3");
  ISpringActivityUI::ShowSpringActivityUI();
  Wait(0.5);
  EXPECT_FALSE(IsShown("SpringActivityUI") || IsShown("WarmthActivityUI") || IsShown("CoolActivityUI"));
  EXPECT_THAT(TakeProblems(), ElementsAre("missing row: XinChunActivityTypeConfig 3"));
}

TEST_F(SpringFestival, NothingOfARoleOutlivesItsLogout) {
  ASSERT_NE(Spring().GetSignActGoodId(), 0u);
  Spring().OnRoleLogout();
  EXPECT_TRUE(Spring().Wishes().GetWishCfg().AwardList.empty() && Spring().Words().Tiers().empty() &&
              Spring().CardDays().Days().empty());
  EXPECT_EQ(Spring().GetActivityType(), 1u);
}

}  // namespace
}  // namespace TzGame
