// The island gift, by its rules alone and played by taps against the stand-in server.
#include <gmock/gmock.h>

#include "Engine/Ui/Inspection.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/festival/island/IslandGiftUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/net/CSIslandGiftDrawReq.h"
#include "Support/GameLogic/SampleRewards.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::Each;
using testing::ElementsAre;
using testing::Field;
using testing::HasSubstr;

TEST(IslandLight, JumpsAmongOpenCellsAndEndsOnTheTarget) {
  const std::vector<bool> isWon = {false, true, false, false, true};
  for (int round = 0; round < 20; ++round) {
    const std::vector<WheelStepData> steps = IslandSteps(isWon, /*target=*/2, /*wonCount=*/2);
    ASSERT_EQ(steps.size(), 13u);
    for (size_t i = 0; i < 9; ++i) {
      EXPECT_FALSE(isWon[steps[i].index]);
      EXPECT_NE(steps[i].index, i > 0 ? steps[i - 1].index : -1);
    }
    EXPECT_EQ(steps[7].waitTime, 0.005f);
    EXPECT_THAT(std::vector(steps.begin() + 9, steps.end()), Each(WheelStepData{2, 0.12f}));
  }
}

TEST(IslandLight, StaysOnTheLastPrizeWheneverItsNewsComes) {
  for (const size_t wonCount : {size_t{1}, size_t{2}}) {
    const std::vector<WheelStepData> steps = IslandSteps({false, true}, /*target=*/0, wonCount);
    EXPECT_EQ(steps.size(), 8u);
    EXPECT_THAT(steps, Each(Field(&WheelStepData::index, 0)));
  }
}

TEST(IslandRules, TiersKeepTheServersOrderAndANewRoundForgetsTheLast) {
  IslandGiftData island;
  island.Update(net::CSNotifyIslandGiftCfg{.CellCfgList = {{1, 2}, {2, 1}, {3, 2}, {4, 3}}});
  std::vector<std::pair<uint32_t, size_t>> tiers;
  for (const auto& [tier, cells] : island.GetIslandGiftCellCfgs()) tiers.emplace_back(tier, cells.size());
  EXPECT_THAT(tiers, ElementsAre(std::pair(2, 2), std::pair(1, 1), std::pair(3, 1)));

  island.Update(net::CSNotifyIslandGiftData{.TotalDrawCnt = 1, .AwardList = {{3}}});
  island.Update(net::CSNotifyIslandGiftData{.TotalDrawCnt = 2, .AwardList = {{4}}});
  EXPECT_TRUE(island.IsWon(3) && island.IsWon(4));
  island.Update(net::CSNotifyIslandGiftData{});
  EXPECT_EQ(island.WonCount(), 0u);
}

const IslandGiftData& Island() { return WelfareDataMgr::Instance().IslandGift; }

class IslandGift : public PlayedGame {
 protected:
  void Open() {
    Gm("startact 15");
    Await("the activity", [] { return Island().CheckCanOperateIslandGift(); });
    Tap("m_btnWelfare", "海岛寻宝");
  }
  void Draw() {
    Tap("m_itemDraw/m_itemButton");
    Await("GetRewardUI");
    TapAt({375, 1250});
  }
};

TEST_F(IslandGift, TenDrawsWinEveryPrizeOnceAtRisingPrices) {
  Give("元宝×2000");
  Open();
  const uint32_t before = CurrentRole()->Diamond();
  EXPECT_FALSE(Island().CheckCanOperateIslandGift()) << "it has been looked at";
  Draw();
  Draw();
  EXPECT_EQ(CurrentRole()->Diamond(), before - 60);
  EXPECT_EQ(CountOf("m_goHasGet"), 2);
  EXPECT_EQ(TextOf("m_textCnt"), "已寻 2/10 座");
  for (int draw = 3; draw <= 10; ++draw) Draw();
  EXPECT_EQ(CountOf("m_goHasGet"), 10);
  TakeTips();
  Tap("m_itemDraw/m_itemButton");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("次数已用尽")));
  EXPECT_EQ(CurrentRole()->Diamond(), before - 1730);

  Restart();
  EXPECT_EQ(Island().WonCount(), 10u);
  Skip(86'400);
  EXPECT_FALSE(Island().CheckCanOperateIslandGift()) << "nothing is left to draw";
}

TEST_F(IslandGift, TapsWhileTheLightRunsBuyNoDearerDraw) {
  Give("元宝×2000");
  Open();
  const uint32_t before = CurrentRole()->Diamond();
  for (int tap = 0; tap < 4; ++tap) {
    EXPECT_EQ(Engine::Tap(Node("m_itemDraw"), "m_itemButton"), "");
    Wait(0.1);
  }
  Await("GetRewardUI");
  EXPECT_EQ(CurrentRole()->Diamond(), before - 20);
}

TEST_F(IslandGift, ADrawEndsWithItsWindow) {
  Give("元宝×2000");
  Open();
  EXPECT_EQ(Engine::Tap(Node("m_itemDraw"), "m_itemButton"), "");
  Wait(0.3);
  PressBack();
  Wait(2);
  EXPECT_EQ(TopWindow(), "GameMainUI");
  Tap("m_btnWelfare", "海岛寻宝");
  EXPECT_EQ(CountOf("m_goHasGet"), 1) << "the prize is his all the same";
}

TEST_F(IslandGift, ADrawStandsStillBehindAnotherPage) {
  Give("元宝×2000");
  Open();
  EXPECT_EQ(Engine::Tap(Node("m_itemDraw"), "m_itemButton"), "");
  Wait(0.3);
  Tap("限购礼包");
  Wait(2);
  EXPECT_FALSE(IsShown("GetRewardUI"));
  Tap("海岛寻宝");
  Await("GetRewardUI");
}

TEST_F(IslandGift, ARefusedDrawIsToldAndStartsNoLight) {
  Give("元宝×100");
  Open();
  Gm("endact 15");
  TakeTips();
  Tap("m_itemDraw/m_itemButton");
  Wait(2);
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("活动未开启")));
  EXPECT_FALSE(IsShown("GetRewardUI"));
}

TEST_F(IslandGift, CallsAgainOnTheNextDay) {
  Open();
  EXPECT_FALSE(Island().CheckCanOperateIslandGift());
  Skip(12 * 3600 + 60);
  EXPECT_TRUE(Island().CheckCanOperateIslandGift());
}

}  // namespace
}  // namespace TzGame
