// The lucky gift and the lucky week card, by their rules alone and played against the stand-in server.
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::HasSubstr;

const LuckyGiftData& Gift() { return WelfareDataMgr::Instance().LuckyGift; }
const LuckyWeekCardData& Card() { return WelfareDataMgr::Instance().LuckyWeekCard; }

TEST(LuckyCardRules, ADayIsTakenOnceFromItsTimeOnWithTheCard) {
  LuckyWeekCardData card;
  const auto canTake = [&card] {
    return std::vector{card.CheckLuckyWeekCardCanTakeAward(1), card.CheckLuckyWeekCardCanTakeAward(2),
                       card.CheckLuckyWeekCardCanTakeAward(3)};
  };
  card.Update(net::CSNotifyLuckyWeekCardData{.NowDay = 2, .AwardList = {1}});
  EXPECT_EQ(canTake(), (std::vector{false, false, false}));
  card.Update(net::CSNotifyLuckyWeekCardData{.NowDay = 2, .IsBuyWeekCard = 1, .AwardList = {1}});
  EXPECT_EQ(canTake(), (std::vector{false, true, false}));
}

TEST(LuckyGiftRules, ItHoldsInItsLastSecondAndANewAnswerReplacesAllChoices) {
  TimeUtil::SetServerTime(1000, 0);
  LuckyGiftData gift;
  gift.Update(net::CSNotifyLuckyGiftCfg{.ItemBoxList = {{.ItemBoxID = 4, .BootyData = {{9}, {8}}},
                                                        {.ItemBoxID = 5, .ItemBoxType = 1, .BootyData = {{7}}}}});
  gift.Update(net::CSNotifyLuckyGiftData{.ActEndTime = 1000, .OptBoxData = {{5, 7}}});
  EXPECT_TRUE(gift.CheckLuckyGiftCanOpen());
  EXPECT_EQ(gift.Boxes()[0].chosenId, 9u);
  EXPECT_EQ(gift.Boxes()[1].chosenId, 7u);
  gift.Update(net::CSNotifyLuckyGiftData{.ActEndTime = 999});
  EXPECT_FALSE(gift.CheckLuckyGiftCanOpen());
  EXPECT_EQ(gift.Boxes()[1].chosenId, 0u);
}

class LuckyOffers : public PlayedGame {
 protected:
  void SetUp() override {
    PlayedGame::SetUp();
    Gm("openfunc 357 358");
  }
};

TEST_F(LuckyOffers, TheGiftIsFilledAndBoughtUpToItsLimit) {
  Tap("m_btnLuckyGift", "m_itemBox[1]", "PoolPrizeCell[1]", "m_btnSure");
  EXPECT_TRUE(IsShown("TJHFSelectRewardUI"));  // it has gone on to the next empty box
  Tap("PoolPrizeCell[0]", "m_btnSure");
  EXPECT_FALSE(IsShown("TJHFSelectRewardUI"));
  EXPECT_NE(Gift().Boxes()[2].ShownAward(), nullptr);

  for (int i = 0; i < 3; ++i) {
    Gm("charge 41301");
    TapAt({20, 20});
  }
  EXPECT_EQ(TextOf("m_textLimit"), "已购 3/3");
  Tap("m_btnBuy");
  EXPECT_THAT(TakeTips(), Contains("购买次数已用完"));
  Restart();
  EXPECT_EQ(Gift().BuyCnt(), 3);
}

TEST_F(LuckyOffers, TheCardGivesSomethingOnEachOfItsDays) {
  Tap("m_btnLuckyGift", "鸿福周卡", "m_btnBuy");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("请先选好")));
  Tap("DayCell[2]", "m_btnSure");
  EXPECT_TRUE(IsShown("TJHFSelectRewardUI"));  // nothing was picked
  Tap("PoolPrizeCell[0]", "m_btnSure", "DayCell[4]", "PoolPrizeCell[1]", "m_btnSure");
  Gm("charge 41302");
  ASSERT_TRUE(Card().IsBuy());
  EXPECT_EQ(CountOf("eff_PinZhiHong"), 1) << "the day that can be claimed";
  Tap("DayCell[0]");
  TapAt({20, 20});
  EXPECT_TRUE(Card().CheckLuckyWeekCardHasTaked(1));

  Skip(2 * 24 * 3600);
  Await("the third day", [] { return Card().NowDay() == 3; });
  Tap("DayCell[2]");
  TapAt({20, 20});
  EXPECT_TRUE(Card().CheckLuckyWeekCardHasTaked(3) && Card().CheckLuckyWeekCardCanTakeAward(2));
}

TEST_F(LuckyOffers, TheWindowClosesWithTheShownOffer) {
  Tap("m_btnLuckyGift");
  Skip(5 * 24 * 3600);
  Wait(2);
  EXPECT_FALSE(IsShown("TianJiangHongFuUI"));
  Tap("m_btnLuckyGift");
  EXPECT_TRUE(IsShown("TianJiangHongFuUIWeekCardPage")) << "it is still on offer";
}

TEST_F(LuckyOffers, BesideAnOfferThatHasEndedTheOtherOnesTimeRunsOn) {
  Tap("m_btnLuckyGift", "鸿福周卡");
  Skip(5 * 24 * 3600);
  Wait(2);
  ASSERT_FALSE(Gift().CheckLuckyGiftCanOpen());
  Tap("鸿福礼");
  Wait(2);
  EXPECT_TRUE(IsShown("TianJiangHongFuUIGiftPage"));
}

}  // namespace
}  // namespace TzGame
