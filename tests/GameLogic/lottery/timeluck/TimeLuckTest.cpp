// The time-luck draw, by its rules alone and played by taps against the stand-in server.
#include <gmock/gmock.h>

#include "GameLogic/events/ITimeLuckActUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/net/TimeLuckActAwardType.h"
#include "GameProto/net/TimeLuckMessages.h"
#include "Support/GameLogic/SampleRewards.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using net::TimeLuckActAwardType;
using enum TimeLuckActAwardType;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

TEST(TimeLuckRules, AConfigurationReplacesTheOneBefore) {
  TimeLuckActData luck;
  // Boxes 4 and 3 share type 2 and keep the order of the list. The pool is given for type 2, so
  // box 3 finds prize 21 in it and box 7, of type 1, does not. Of the entries for several draws,
  // 10 and 5, the last one counts.
  luck.Update(net::CSNotifyTimeLuckActCfg{.BaseCfgList = {{4, 2, "3%"}, {7, 1, "1%"}, {3, 2, "5%"}},
                                          .AwardPoolCfgList = {{2, {{21, SampleAwards(1)}}}},
                                          .LotteryTypeCfgList = {{.LotteryCnt = 1, .MoneyCnt = 60}, {10}, {5}}});
  EXPECT_THAT(luck.GetBoxIDListByType(HIGHTAWARD), ElementsAre(4, 3));
  EXPECT_EQ(luck.GetRateByBoxID(3), "5%");
  EXPECT_EQ(luck.GetBoxSelectAwardList(3, 21).AwardItem.size(), 1u);
  EXPECT_TRUE(luck.GetBoxSelectAwardList(7, 21).AwardItem.empty());
  EXPECT_EQ(luck.MultipLotteryTypeCfg().LotteryCnt, 5u);

  // A type or draw that the new configuration leaves out must answer with an empty value, not with
  // the old one.
  luck.Update(net::CSNotifyTimeLuckActCfg{.BaseCfgList = {{8, 3, "9%"}}});
  EXPECT_EQ(luck.GetBoxCnt(), 1u);
  EXPECT_TRUE(luck.GetBootyAwardListDic(HIGHTAWARD).empty());
  EXPECT_EQ(luck.OneLotteryTypeCfg().LotteryCnt, 0u);
}

TEST(TimeLuckRules, OnlyTotalDataForgetsWhatItLeavesOut) {
  TimeLuckActData luck;
  luck.Update(net::CSNotifyTimeLuckActData{
      .IsTotal = 1, .BaseDataList = {{1, 11}, {2, 21}}, .ProgressAwardDataList = {{10, 5, 1}}});
  // IsTotal 1 clears first, but with 2 the entries are merged: box 2 changes from 21 to 22, box 1
  // keeps 11 and the reward for 10 stays taken.
  luck.Update(net::CSNotifyTimeLuckActData{.IsTotal = 2, .BaseDataList = {{2, 22}}});
  EXPECT_EQ(luck.GetSelectBootyIDByBox(1), 11u);
  EXPECT_EQ(luck.GetSelectBootyIDByBox(2), 22u);
  EXPECT_TRUE(luck.GetProgressAwardIsTaked(10));
  luck.Update(net::CSNotifyTimeLuckActData{.IsTotal = 1});
  EXPECT_TRUE(luck.GetBootyIDDic().empty());
  EXPECT_FALSE(luck.GetProgressAwardIsTaked(10));
}

TimeLuckActData& LuckOfRole() { return WelfareDataMgr::Instance().TimeLuckActData; }

TEST_F(PlayedGame, ANewPlayerFillsHisBoardAndTriesHisLuck) {
  Gm("startact 71");
  Gm("setlevel 6");
  Restart();  // which spares him the cards of new functions
  Tap("m_btnTimeLuck", "m_btnOpenSelect");
  Await("TimeLuckActRewardSelectUI");

  // What one slot has is not given to the next.
  Tap("PoolPrizeCell[1]", "m_btnNext", "PoolPrizeCell[2]", "m_btnNext", "PoolPrizeCell[2]");
  // The second tap on cell 2 chose nothing, so two slots are still open; cell 3 then fills one of
  // them.
  EXPECT_EQ(CountOf("m_goEmpty"), 2);
  Tap("PoolPrizeCell[3]");
  Tap("m_btnClose");
  Tap("m_itemOneLottery/m_itemButton");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("尚有空缺")));

  Tap("m_btnAwardSetting", "彩头");
  for (int slot = 0; slot < 6; ++slot) Tap("PoolPrizeCell[" + std::to_string(slot) + "]", "m_btnNext");
  // The next open slot is the last of the type before.
  Tap("PoolPrizeCell[4]", "m_btnSure");
  EXPECT_EQ(LuckOfRole().GetBootyIDDic().size(), LuckOfRole().GetBoxCnt());

  // The second tap falls into the first spin and is refused, which the count of one draw confirms
  // below.
  Tap("m_itemOneLottery/m_itemButton", "m_itemOneLottery/m_itemButton");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("尚在转动")));
  Await("CommonAwardUI");
  EXPECT_EQ(LuckOfRole().AllLotteryCnt(), 1u);
  // The choices and the time of the free draw have to come back from the server.
  Restart();
  EXPECT_EQ(LuckOfRole().GetBootyIDDic().size(), LuckOfRole().GetBoxCnt());
  EXPECT_GT(LuckOfRole().GetLastFreeLotteryTime(), 0);
}

TEST_F(PlayedVeteran, TicketsPayForLuckBeforeMoneyAndManyDrawsHaveRewards) {
  Gm("startact 71");
  Give("转运签×10");
  const uint32_t diamonds = ActorHelper::GetItemNum(9003);
  Tap("m_btnTimeLuck", "m_toggleSkipAnim", "m_itemMultipLottery/m_itemButton");
  EXPECT_TRUE(IsShown("CommonAwardUI"));
  // The diamonds may grow but not shrink, since the ten tickets pay for the ten draws and are used
  // up.
  EXPECT_GE(ActorHelper::GetItemNum(9003), diamonds);
  EXPECT_EQ(ActorHelper::GetItemNum(44251), 0u);
  Tap("m_btnGet", "BoxMark[1]");
  EXPECT_TRUE(LuckOfRole().GetProgressAwardIsTaked(30));
  TapAt({20, 20});

  // It closes with the activity.
  Skip(5 * 86400);
  Wait(2);
  EXPECT_FALSE(IsShown("TimeLuckActUI"));
}

TEST_F(PlayedVeteran, ADrawEndsWithItsWindow) {
  Gm("startact 71");
  Tap("m_btnTimeLuck", "m_itemOneLottery/m_itemButton");
  // No award window has come up yet, so the draw is cut short by the back key. After 4 more
  // seconds its prize still may not show up over the main window.
  ASSERT_EQ(TopWindow(), "TimeLuckActUI");
  PressBack();
  Wait(4);
  EXPECT_EQ(TopWindow(), "GameMainUI");
}

TEST_F(PlayedVeteran, MoreChoicesThanARequestHoldsAreNotSent) {
  Gm("startact 71");
  net::CSNotifyTimeLuckActData data = {.IsTotal = 1};
  // 16 choices do not fit into one request. Closing the window would send them, and the refusal is
  // reported as a problem, not as a tip to the player.
  for (uint32_t box = 1; box <= 16; ++box) data.BaseDataList.push_back({box, 1});
  LuckOfRole().Update(data);
  ITimeLuckActUI::ShowTimeLuckActSelectAwardUI();
  Tap("TimeLuckActRewardSelectUI/m_btnClose");
  EXPECT_THAT(TakeProblems(), Contains(HasSubstr("16 chosen prizes")));
  EXPECT_THAT(TakeTips(), IsEmpty());
}

}  // namespace
}  // namespace TzGame
