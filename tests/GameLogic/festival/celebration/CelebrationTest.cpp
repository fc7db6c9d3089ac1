// The immortals' celebration, by its rules alone and played by taps against the stand-in server.
#include <gmock/gmock.h>

#include "GameLogic/festival/celebration/ImmortalCelebrationDataMgr.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/ActivityType.h"
#include "GameProto/net/CSNotifyActivityOpenConfig.h"
#include "GameProto/net/CSXianJieActGiftAwardRes.h"
#include "Support/GameLogic/SampleRewards.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using testing::ElementsAre;

// Keeps the order of the display list, since the tests below check the order too.
std::vector<uint32_t> ShownTasks() {
  std::vector<uint32_t> ids;
  for (const auto& task : Celebration().DisplayTaskCfgList()) ids.push_back(task.TaskID);
  return ids;
}

TEST(CelebrationRules, TasksStandByWhatCanBeDoneWithThemAndFollowTheLatestConfiguration) {
  const auto task = [](uint32_t id, uint32_t stage) {
    return net::CSXianJieActTaskCfgEntry{.TaskID = id, .Stage = stage, .MaxProgress = 5};
  };
  Celebration().UpdateImmortalCelebrationTaskCfg(
      {.CfgList = {task(3, 1), task(5, 1), task(7, 1), task(9, 1), task(2, 2)}});
  // Task 9 is reached but not taken, 7 has some progress, 5 has no record and 3 is taken, so they
  // stand as 9, 7, 5, 3. Task 2 belongs to stage 2 and stays hidden.
  net::CSNotifyXianJieActTaskData data = {.Stage = 1, .DataList = {{3, 1, 5, 1, 1}, {7, 1, 2}, {9, 1, 5, 1}}};
  Celebration().UpdateImmortalCelebrationTaskData(data);
  EXPECT_THAT(ShownTasks(), ElementsAre(9, 7, 5, 3));
  EXPECT_TRUE(Celebration().CheckTaskRedPoint());

  data.Stage = 2;
  // Now 9 is taken as well and 7 has lost its record, so the untouched 2, 5 and 7 lead and the
  // taken 3 and 9 sink to the end. Nothing is left to take, hence no red point.
  data.DataList = {{3, 1, 5, 1, 1}, {9, 1, 5, 1, 1}};
  Celebration().UpdateImmortalCelebrationTaskData(data);
  EXPECT_THAT(ShownTasks(), ElementsAre(2, 5, 7, 3, 9));
  EXPECT_FALSE(Celebration().CheckTaskRedPoint());
  // A stage that falls back within the same celebration is ignored, so task 2 stays in sight until
  // a different ActOpenTime tells of a new celebration.
  data.Stage = 1;
  Celebration().UpdateImmortalCelebrationTaskData(data);
  EXPECT_THAT(ShownTasks(), ElementsAre(2, 5, 7, 3, 9));
  data.ActOpenTime = 9;
  Celebration().UpdateImmortalCelebrationTaskData(data);
  EXPECT_THAT(ShownTasks(), ElementsAre(5, 7, 3, 9)) << "the next celebration begins with its first stage";

  Celebration().UpdateImmortalCelebrationTaskCfg({.CfgList = {task(7, 1), task(8, 1)}});
  EXPECT_THAT(ShownTasks(), ElementsAre(7, 8));
}

TEST(CelebrationRules, ADayWithoutARecordCallsAndTheFirstFreeGiftAloneDoes) {
  Celebration().UpdateImmortalCelebrationSignCfg({.ConfigList = {{1}, {2}, {3}, {4}, {5}}});
  // Today is day 2 and the record covers day 1 alone, so signing is still open; a record for day 2
  // ends the call.
  Celebration().UpdateImmortalCelebrationSignData({.Day = 2, .DataList = {{1, 1, 1}}});
  EXPECT_TRUE(Celebration().CheckSevenSignRedPoint());
  Celebration().UpdateImmortalCelebrationSignData({.Day = 2, .DataList = {{1, 1, 1}, {2, 1, 1}}});
  EXPECT_FALSE(Celebration().CheckSevenSignRedPoint());

  // Gift 3 is free and unbought in all three calls below, yet it lights the point only in the
  // last, where gift 2 has no price of 0. The first free gift alone decides.
  const auto isRed = [](const char* price, uint32_t bought) {
    Celebration().UpdateGiftCfg({.CfgList = {{.GiftID = 1, .SalePrice = "6", .LimitCnt = 1},
                                             {.GiftID = 2, .SalePrice = price, .LimitCnt = 1},
                                             {.GiftID = 3, .SalePrice = "0", .LimitCnt = 1}}});
    Celebration().UpdateGiftData({.DataList = {{2, bought}}});
    return Celebration().CheckGiftRedPoint();
  };
  EXPECT_TRUE(isRed("0", 0));
  EXPECT_FALSE(isRed("0", 1));
  EXPECT_TRUE(isRed("free", 1));  // no number is no price of 0
}

TEST(CelebrationRules, AReachedBoxCallsUntilItIsTaken) {
  Celebration().NotifyShotArrowCfg(
      {.CfgList = {{6}, {7}, {10}}, .RewardCfgList = {{.ScoreCnt = 50}, {.ScoreCnt = 100}, {.ScoreCnt = 200}}});
  // A score of 120 reaches the boxes at 50 and 100 but not the one at 200. With 50 taken, 100
  // still calls; with both taken, nothing does.
  Celebration().NotifyShotArrowData({.Score = 120, .DataList = {{50, 1}}});
  EXPECT_TRUE(Celebration().CheckShotArrowRedPoint());
  Celebration().NotifyShotArrowData({.Score = 120, .DataList = {{50, 1}, {100, 1}}});
  EXPECT_FALSE(Celebration().CheckShotArrowRedPoint());
  // The first element is spelled out as a pair so that the type of the list can be deduced. The
  // scores try both ends of the rings, 6 and 10, and their outer neighbours.
  for (const auto& [score, isOnTarget] : {std::pair(5u, false), {6u, true}, {10u, true}, {11u, false}}) {
    EXPECT_EQ(Celebration().IsOnTarget(score), isOnTarget) << score;
  }
  Celebration().NotifyShotArrowCfg({});
  EXPECT_FALSE(Celebration().IsOnTarget(0));
}

struct CelebrationPlayed : PlayedGame {
  // The base comes first, as it starts the game that the script talks to. The restart comes last,
  // so that he logs in with the level and the activity already set.
  void SetUp() override {
    PlayedGame::SetUp();
    Play("gm setlevel 20; gm startact 49; restart");
  }
};

TEST_F(CelebrationPlayed, TodayIsFreeAndAMissedDayHasItsPrice) {
  Play("gm nextday; m_btnCelebration m_btnSign; 20,20");
  EXPECT_TRUE(Celebration().IsSignAwarded(2));
  Gm("addmoney 3 100");
  // Read after the 100 were added, so the later difference is the price of the missed day alone,
  // 30.
  const uint64_t diamonds = CurrentRole()->GetMoney(ResDef::CurrencyType::CURRENCY_DIAMOND);
  Tap("DayCell[0]", "SevenSignRetroActiveUI/m_btnAward");
  TapAt({20, 20});
  EXPECT_EQ(CurrentRole()->GetMoney(ResDef::CurrencyType::CURRENCY_DIAMOND), diamonds - 30);
  EXPECT_FALSE(Celebration().CheckSevenSignRedPoint());
  Restart();
  EXPECT_TRUE(Celebration().IsSignAwarded(1));
}

TEST_F(CelebrationPlayed, WhoWakesOnASlowLineSignsTheNewDay) {
  Gm("addmoney 3 100");
  Play("m_btnCelebration");
  const uint64_t diamonds = CurrentRole()->GetMoney(ResDef::CurrencyType::CURRENCY_DIAMOND);
  // On the delayed line the button is pressed before news of the new day can have arrived. The
  // sign must still count for day 2, and not buy day 1 with the diamonds given above.
  Play("line delay 2; sleep 24h; m_btnSign; wait 3");
  EXPECT_TRUE(Celebration().IsSignAwarded(2));
  EXPECT_FALSE(Celebration().IsSignAwarded(1));
  EXPECT_GE(CurrentRole()->GetMoney(ResDef::CurrencyType::CURRENCY_DIAMOND), diamonds);
}

TEST_F(CelebrationPlayed, ATaskAndTheFreeGiftBringArrows) {
  Play("skip 1d; m_btnCelebration 精进 m_btnGet");
  TapAt({20, 20});
  Tap("礼包", "m_btnBuy");
  EXPECT_TRUE(IsShown("GetRewardUI"));
  TapAt({20, 20});
  EXPECT_EQ(ActorHelper::GetItemNum(Celebration().ArcheryCfg().ArcheryType), 5u);
  EXPECT_FALSE(Celebration().CheckGiftRedPoint());
}

TEST_F(CelebrationPlayed, WhatIsReachedCanBeTakenInTheGracePeriod) {
  Play("skip 1d; m_btnCelebration 精进");
  constexpr auto kCelebration = static_cast<int>(ResDef::ActivityType::ACTIVITY_TYPE_XIANJIE_ACT);
  Act([](StandIn::Player& player) {
    // The celebration ended a moment ago, but its DelayTime still runs, and rewards can be taken
    // until that is over.
    const net::CSActivityOpenEntry ended = {
        .ActivityType = kCelebration, .OpenTime = 1, .EndTime = player.Now() - 1, .DelayTime = 86'400};
    player.Push(net::CSNotifyActivityOpenConfig{.ActivityList = {ended}});
  });
  Tap("m_btnGet");
  EXPECT_TRUE(IsShown("GetRewardUI"));
  TapAt({20, 20});
  Tap("礼包", "m_btnBuy");
  EXPECT_TRUE(IsShown("GetRewardUI"));
}

TEST_F(CelebrationPlayed, AnAnswerThatNobodyAwaitsIsShown) {
  Act([](StandIn::Player& player) { player.Push(net::CSXianJieActGiftAwardRes{.BootyAwardList = SampleAwards(1)}); });
  Await("GetRewardUI");
}

TEST_F(CelebrationPlayed, AShotBringsItsPrizesAsSoonAsItHits) {
  Tap("m_btnCelebration", "射艺", "m_btnShot");
  EXPECT_FALSE(IsShown("GetRewardUI"));  // there is no arrow
  // The hit is reported straight to the data manager, as there is no arrow to shoot with. Score 10
  // is a ring, so the prizes appear; the 11 further down is none and shows nothing.
  Celebration().UpdateArcheryOneShot(SampleAwards(1), 10);
  Wait(0.2);
  EXPECT_TRUE(IsShown("GetRewardUI"));
  TapAt({20, 20});
  Celebration().UpdateArcheryOneShot(SampleAwards(1), 11);
  Wait(1);
  EXPECT_FALSE(IsShown("GetRewardUI")) << "no ring has that score";
}

TEST_F(CelebrationPlayed, EachOfTwoQuickShotsBringsItsOwnAwards) {
  Tap("m_btnCelebration", "射艺");
  // The shots bring one and two awards, so a second reward cell tells their windows apart. The
  // second shot is reported before the first one's window is awaited, and must not replace its
  // awards.
  Celebration().UpdateArcheryOneShot(SampleAwards(1), 6);
  Wait(0.3);
  Celebration().UpdateArcheryOneShot(SampleAwards(2), 7);
  Await("GetRewardUI");
  EXPECT_FALSE(IsShown("GetRewardUI/m_itemReward[1]"));
  TapAt({20, 20});
  Await("GetRewardUI/m_itemReward[1]");
}

TEST_F(CelebrationPlayed, ShotsAddUpAndOpenBoxes) {
  Give("仙羽箭×6");
  Tap("m_btnCelebration", "射艺");
  for (int shot = 0; shot < 6; ++shot) {
    Tap("m_btnShot");
    Await("GetRewardUI");
    TapAt({20, 20});
  }
  // Six hits of at least 6 points make 36, enough for the box at 30. All six arrows are spent by
  // then, so the two counted at the end come out of the box.
  EXPECT_GE(Celebration().ArcheryData().Score, 36u);
  Tap("m_itemBoxes/m_goRed");
  TapAt({20, 20});
  EXPECT_FALSE(Celebration().IsScoreCanHaveDrawn(30));
  EXPECT_EQ(ActorHelper::GetItemNum(Celebration().ArcheryCfg().ArcheryType), 2u);
}

}  // namespace
}  // namespace TzGame
