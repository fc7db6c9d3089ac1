// The cave hunt, by its rules alone and played by taps against the stand-in server.
#include <gmock/gmock.h>

#include "GameLogic/lottery/dongfu/DongFuXunBaoDataMgr.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::HasSubstr;
using testing::IsEmpty;

// CaveHunt is shared by the cases, so each one sends configuration and data before it asks.
// RefreshRedPoint answers for the whole hunt, CheckTabRedPoint for tab 3 alone.
TEST(CaveRules, WhatCanBeClaimedCalls) {
  using Tasks = List<net::CSCaveTreasureTaskCfgEntry>;
  using TaskStates = List<net::CSCaveTreasureTaskDataEntry>;
  const Tasks task = {{.TaskID = 1, .MaxProgress = 5, .TabID = 3}};
  const Tasks purchase = {{.TaskID = 1, .BuyCurType = 2, .MaxProgress = 0, .TabID = 3}};
  struct Case {
    const char* name;
    Tasks tasks;
    TaskStates states;
    uint32_t openings;
    List<uint32_t> claimed;
    bool isRed;
    bool isTabRed;
  };
  // With 25 openings both thresholds, 10 and 20, are reached: a claimed 10 leaves 20 to call, yet
  // not on the tab, since thresholds belong to none. Without tasks even they stay quiet. Progress
  // -1 must count as less than 5, not as a huge unsigned number, and a purchase does not call
  // although its progress of 0 meets its maximum of 0.
  const Case cases[] = {
      {"a threshold that is reached", task, {}, 25, {10}, true, false},
      {"all thresholds claimed", task, {}, 25, {10, 20}, false, false},
      {"no tasks at all", {}, {}, 25, {}, false, false},
      {"a finished task", task, {{1, 5}}, 0, {}, true, true},
      {"a drawn task", task, {{1, 5, 9, 1}}, 0, {}, false, false},
      {"an unfinished task", task, {{1, -1}}, 0, {}, false, false},
      {"something to buy", purchase, {{1, 0}}, 0, {}, false, false},
  };
  for (const Case& cave : cases) {
    CaveHunt().UpdataDongFuXunBaoCfg({.TaskCfgList = cave.tasks, .OpenCntCfgList = {{10}, {20}}});
    CaveHunt().UpdataDongFuXunBaoData(
        {.OpenCnt = cave.openings, .TaskDataList = cave.states, .OpenCntDataList = cave.claimed});
    EXPECT_EQ(CaveHunt().RefreshRedPoint(), cave.isRed) << cave.name;
    EXPECT_EQ(CaveHunt().CheckTabRedPoint(3), cave.isTabRed) << cave.name;
  }
}

struct Caving : PlayedVeteran {
  static const net::CSNotifyCaveTreasureData& Data() { return CaveHunt().Data(); }
  // The first that is still closed.
  void OpenDoor() {
    Tap("m_btnClick");
    // An opened door may bring up the reward window, which would be in the way of the next tap;
    // touching the corner closes it.
    if (IsShown("GetRewardUI")) TapAt({20, 20});
  }
};

TEST_F(Caving, DoorsOpenUntilTheFinalPrizeShowsTheWayDown) {
  EXPECT_TRUE(CaveHunt().HasRedNode());
  Tap("m_btnDongFu");
  EXPECT_FALSE(CaveHunt().HasRedNode());
  const uint32_t level = Data().Round;
  // How many doors this takes is not fixed. The assertion that a door adds one entry also ends the
  // loop if a tap opens nothing.
  while (!CaveHunt().HasFinalPrizeCome()) {
    const size_t opened = Data().PoolDataList.size();
    OpenDoor();
    ASSERT_EQ(Data().PoolDataList.size(), opened + 1);
  }
  EXPECT_FALSE(IsShown("m_goFianlReward"));
  EXPECT_TRUE(CaveHunt().IsRewardReceived(24));  // nothing is left to hope for
  Tap("m_btnSelectGift");
  EXPECT_FALSE(IsShown("DongFuXunBaoFinalAwardChooseUI"));
  TapAt(PlaceOf("eff_DongFuNextRound"));
  EXPECT_EQ(Data().Round, level + 1);
  EXPECT_EQ(CountOf("m_goEffect"), 25);
  EXPECT_FALSE(IsShown("m_itemReward"));
  // The new level must come back from the server, not from what the client remembers.
  Restart();
  EXPECT_EQ(Data().Round, level + 1);
}

TEST_F(Caving, AChoiceBreaksTheSealsAndCanBeChanged) {
  Gm("startact ACTIVITY_TYPE_CAVE_TREASURE");
  // Nothing is picked before the confirmation, so a tip asks for a choice and the final prize is
  // 105.
  Tap("m_btnDongFu", "m_btnSelectGift", "m_btnConfirm");
  EXPECT_EQ(Data().FinalPoolID, 105u);
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("请先选定")));
  Tap("m_btnSelectGift", "第4层起可选", "m_btnConfirm");  // it is locked, so nothing is picked
  EXPECT_EQ(Data().FinalPoolID, 105u);
  TakeTips();
  Tap("m_btnSelectGift", "第2层起可选", "m_btnConfirm");
  EXPECT_EQ(Data().FinalPoolID, 104u);
}

TEST_F(Caving, TheRulesCanBeReadAfterTheEndWhileTheCaveIsStillOpen) {
  Tap("m_btnDongFu");
  Gm("endact 54");
  Wait(2);
  Tap("m_btnRule");
  EXPECT_TRUE(IsShown("XiangYangRuleUI"));
}

TEST_F(Caving, RewardsForOpeningsAreClaimedTogether) {
  Tap("m_btnDongFu", "m_btnTimesReward");
  EXPECT_EQ(TextsOf("m_itemList/m_textName").front(), "累计开启30次");
  // One tap claims three thresholds; claimed ones give up the top of the list, where 60 follows
  // 30.
  Tap("m_btnReceiveAll");
  TapAt({20, 20});
  EXPECT_EQ(Data().OpenCntDataList.size(), 3u);
  EXPECT_EQ(TextsOf("m_itemList/m_textName").front(), "累计开启60次");
}

struct NewCaver : PlayedGame {};

// Follows the tools: 3 from the free gift, 3 more from the charge, 2 from the task. The first
// door, tapped without a tool, gives a tip and is not counted, so OpenCnt ends at 1.
TEST_F(NewCaver, ChoosesAndEarnsHisFirstTools) {
  Play("gm setlevel 20; restart; m_btnDongFu");
  EXPECT_EQ(CountOf("m_goEffect"), 25);
  Tap("m_btnSelectGift", "第1层起可选", "m_btnConfirm");
  EXPECT_TRUE(IsShown("m_goBombEffect"));
  Tap("m_btnClick");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("鹤嘴锄")));

  Tap("m_btnFindGiftBag", "0元");
  EXPECT_EQ(CountOf("GetRewardUI"), 1);
  TapAt({20, 20});
  EXPECT_EQ(CaveHunt().Data().ItemCnt, 3u);
  EXPECT_EQ(CaveHunt().BoughtGiftCount(44770), 1u);
  TakeTips();
  // Tapping the free price again gives no tip, and the count of 6 below shows that it gave no
  // tools either.
  Tap("0元");
  EXPECT_THAT(TakeTips(), IsEmpty());
  Gm("charge 44771");
  Wait(0.5);
  EXPECT_EQ(CountOf("GetRewardUI"), 1);
  TapAt({20, 20});
  EXPECT_EQ(CaveHunt().Data().ItemCnt, 6u);
  Tap("洞府历练", "m_btnGet");
  TapAt({20, 20});
  EXPECT_EQ(CaveHunt().Data().ItemCnt, 8u);
  Tap("DongFuXunBaoBuyGiftUI/m_btnClose", "m_btnClick");
  EXPECT_EQ(CaveHunt().Data().OpenCnt, 1u);
}

}  // namespace
}  // namespace TzGame
