// The turntable, by its rules alone and played by taps against the stand-in server.
#include "GameLogic/lottery/wheel/LuckWheelDataMgr.h"

#include <gmock/gmock.h>

#include "GameLogic/role/ActorHelper.h"
#include "GameProto/net/TurntableMessages.h"
#include "Support/GameLogic/SampleRewards.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using enum net::TurnTableType;
using testing::Contains;
using testing::HasSubstr;

// Tiers hold totals, not additions: 350 diamonds have passed the tier at 300 and earn 2 turns,
// with 600 - 350 = 250 to the next. Past 600 every full circle adds one: 1000 is 400 beyond, so 3
// + 1 turns, and the next comes at 1200, another 200 away.
TEST(LuckWheelRules, BoughtDiamondsEarnTurnsByTiersAndThenByTheCircle) {
  struct Case {
    uint32_t bought, circle, earned, toBuy;
  };
  for (const Case& sample : {Case{0, 300, 0, 100},
                             {350, 300, 2, 250},
                             {600, 300, 3, 300},
                             {1000, 300, 4, 200},
                             // Without a circle there is no turn after the last tier.
                             {1000, 0, 3, 0}}) {
    SCOPED_TRACE(sample.bought);
    LuckWheelDataMgr wheels;
    // Before the tiers arrive the count must already be readable and zero.
    EXPECT_EQ(wheels.GetCurChargeWheelCount(), 0u);
    wheels.HandChargeTurnTableCfg({.ChargeTurnTableCfgList = {{100, 1}, {300, 2}, {600, 3}},
                                   .CircleUnit = sample.circle,
                                   .StartCircleBuyDiamondVal = 600});
    wheels.HandTurnTableBuyDiamond(sample.bought);
    EXPECT_EQ(wheels.GetCurChargeWheelCount(), sample.earned);
    EXPECT_EQ(wheels.NeedBuyDiamondVal(), sample.toBuy);
    // More turns made than earned: none is left.
    wheels.HandTurnTableData({.TurnTableList = {{.TurnTableType = 3, .TotalTurnCnt = 9}}});
    // Nine turns exceed what any case has earned. The counts are unsigned, so a plain subtraction
    // would wrap round to a huge number instead of giving 0.
    EXPECT_EQ(wheels.LeftChargeTurns(), 0u);
  }
}

// A non-zero Total marks a full list; without it a list is merged wheel by wheel. So {1, 11}
// leaves the 20 turns of wheel 2 alone, while the later full list without wheel 2 brings its count
// back to 0. Claimed boxes follow the same rule, and within a wheel the new list of boxes replaces
// the old: after {15}, box 5 is no longer claimed.
TEST(LuckWheelRules, AFullListReplacesAllWheelsAndAnyOtherOnlyItsOwn) {
  LuckWheelDataMgr wheels;
  wheels.HandTurnTableData({.Total = 1, .TurnTableList = {{1, 10}, {2, 20}}});
  wheels.HandTurnTableBoxAwardData({.Total = 1, .TurnTableAwardList = {{1, {5}}, {2, {5}}}});
  wheels.HandTurnTableData({.TurnTableList = {{1, 11}}});
  wheels.HandTurnTableBoxAwardData({.TurnTableAwardList = {{1, {5, 15}}}});
  EXPECT_EQ(wheels.GetCurTurnTableTurnData(TURN_TABLE_TYPE_LUCKY).TotalTurnCnt, 11u);
  EXPECT_EQ(wheels.GetCurTurnTableTurnData(TURN_TABLE_TYPE_DAREN).TotalTurnCnt, 20u);
  EXPECT_TRUE(wheels.GetBoxIsAward(TURN_TABLE_TYPE_LUCKY, 15) && wheels.GetBoxIsAward(TURN_TABLE_TYPE_DAREN, 5));

  wheels.HandTurnTableData({.Total = 1, .TurnTableList = {{1, 12}}});
  wheels.HandTurnTableBoxAwardData({.Total = 1, .TurnTableAwardList = {{1, {15}}}});
  EXPECT_EQ(wheels.GetCurTurnTableTurnData(TURN_TABLE_TYPE_DAREN).TotalTurnCnt, 0u);
  EXPECT_FALSE(wheels.GetBoxIsAward(TURN_TABLE_TYPE_LUCKY, 5) || wheels.GetBoxIsAward(TURN_TABLE_TYPE_DAREN, 5));
}

// 15 and 10 prizes make 25, so the five oldest drop out. Each answer is put in front back to
// front: places 0 to 9 hold the second answer from its index 9 down, and places 10 to 19 the first
// from index 14 down to 5.
TEST(LuckWheelRules, KeepsTheTwentyLatestPrizesWithTheLastOfAnAnswerFirst) {
  LuckWheelDataMgr wheels;
  for (const size_t count : {15, 10}) wheels.UpdataAward(TURN_TABLE_TYPE_LUCKY, SampleAwards(count));
  const auto& prizes = wheels.GetAwardItemsInfo(TURN_TABLE_TYPE_LUCKY);
  ASSERT_EQ(prizes.size(), 20u);
  EXPECT_EQ(prizes[0].AwardItemID, SampleAwards(10).AwardItem[9].AwardItemID);
  EXPECT_EQ(prizes[10].AwardItemID, SampleAwards(15).AwardItem[14].AwardItemID);
}

class Turntable : public PlayedVeteran {
 protected:
  // The tests read the client's own data here, so they can compare it with what the windows show.
  static const LuckWheelDataMgr& Wheels() { return LuckWheelDataMgr::Instance(); }
  static uint32_t TurnsOf(net::TurnTableType type) { return Wheels().GetCurTurnTableTurnData(type).TotalTurnCnt; }
};

// Follows one free turn from the tap to the prize, then claims a box and starts the game anew to
// see what has been kept.
TEST_F(Turntable, AFreeTurnSpinsToItsPrizeAndTheNextCostsMoney) {
  Tap("m_btnWheel", "侠缘");
  const uint32_t gold = ActorHelper::GetItemNum(9002);
  EXPECT_EQ(TextOf("m_itemPlayOne/m_textCost"), "免费");
  Tap("m_itemPlayOne/m_itemButton");
  // The prize is held back until the wheel stops, and meanwhile a second tap brings only a tip.
  // This tap has to come before the wait, or nothing would be turning any more.
  EXPECT_FALSE(IsShown("GetRewardUI"));
  Tap("m_itemPlayTen/m_itemButton");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("尚在转动")));
  Await("GetRewardUI");
  TapAt({20, 20});
  EXPECT_EQ(TurnsOf(TURN_TABLE_TYPE_DAREN), 13u);
  EXPECT_EQ(TextOf("m_itemPlayOne/m_textCost"), "20000");
  EXPECT_THAT(TextOf("m_itemNews/m_textInfo"), HasSubstr("转得"));
  // The prize may itself add to this item, so the count may grow; it must not shrink, since the
  // turn was free.
  EXPECT_GE(ActorHelper::GetItemNum(9002), gold);

  Tap("BoxMark");
  TapAt({20, 20});
  // The turn count, the claimed box and the used free turn must all outlast the session, so they
  // are read again after a restart.
  Restart();
  EXPECT_EQ(TurnsOf(TURN_TABLE_TYPE_DAREN), 13u);
  EXPECT_TRUE(Wheels().GetBoxIsAward(TURN_TABLE_TYPE_DAREN, 5));
  EXPECT_FALSE(Wheels().IsFreeTurnWheelbyType(TURN_TABLE_TYPE_DAREN));
}

// The free turn is left unused on purpose: when the price appears, it can only be because the
// activity has ended.
TEST_F(Turntable, AfterItsEndNothingIsFreeAndEachBoxSaysSo) {
  Tap("m_btnWheel", "侠缘");
  EXPECT_EQ(TextOf("m_itemPlayOne/m_textCost"), "免费");
  Gm("endact 4");
  Wait(2);
  EXPECT_EQ(TextOf("m_itemPlayOne/m_textCost"), "20000");
  // Clears the tips gathered so far, so that the next check sees only what the tap brings.
  TakeTips();
  Tap("m_itemPlayTen/m_itemButton");
  EXPECT_THAT(TakeTips(), Contains("活动已结束"));
  // The first box still looks claimable after the end, but tapping it must give the refusal and
  // not a reward.
  EXPECT_TRUE(IsShown("BoxMark[0]/m_goCanGet"));
  for (const char* box : {"BoxMark[0]", "BoxMark[1]"}) {
    Tap(box);
    EXPECT_THAT(TakeTips(), Contains("活动已结束，奖励不可再领")) << box;
  }
}

// No wait stands between tap and check, which proves that the spin is skipped. The 48 turns
// include both rounds of ten, the first and the one from m_btnAgain.
TEST_F(Turntable, WithoutTheSpinThePrizesComeAtOnceAndStayForTheNextTurns) {
  Tap("m_btnWheel", "m_toggleJumpAnim", "m_itemPlayTen/m_itemButton");
  ASSERT_TRUE(IsShown("CommonAwardUI"));
  Tap("m_btnAgain");
  EXPECT_TRUE(IsShown("CommonAwardUI"));
  EXPECT_EQ(TurnsOf(TURN_TABLE_TYPE_LUCKY), 48u);
}

// Leaves a turning wheel in two ways, by changing to another wheel and by closing the window.
// Neither may swallow the prizes, and they must show at once, without waiting for the spin to end.
TEST_F(Turntable, LeavingASpinningWheelShowsThePrizes) {
  Tap("m_btnWheel", "m_itemPlayTen/m_itemButton", "侠缘");
  EXPECT_TRUE(IsShown("GetRewardUI"));
  TapAt({20, 20});
  Tap("鸿运", "m_itemPlayOne/m_itemButton", "LuckWheelUI/m_btnClose");
  EXPECT_TRUE(IsShown("GetRewardUI"));
}

TEST_F(Turntable, ARechargeBringsTurnsOfTheChargeWheel) {
  Tap("m_btnWheel", "天选");
  EXPECT_EQ(TextOf("m_itemWheel/m_textHub"), "余4次");
  Gm("charge 12002");
  Wait(1);
  // One more than the 4 shown in the hub before the recharge.
  EXPECT_EQ(Wheels().LeftChargeTurns(), 5u);
  TapAt({20, 20});

  // They are gone now.
  Tap("m_toggleJumpAnim", "m_itemPlayTen/m_itemButton", "m_btnAgain");
  // Five turns were left, fewer than the ten asked for, yet that tap still drew. The next one
  // finds none, brings the tip and leaves the wheel's window on top.
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("次数已用尽")));
  EXPECT_EQ(TopWindow(), "LuckWheelUI");
}

}  // namespace
}  // namespace TzGame
