// What the stand-in's wheels refuse, also when a client asks that does not check, and that they keep their promises.
#include <gmock/gmock.h>

#include "GameProto/ResDef/ActivityType.h"
#include "GameProto/net/MysteryShopMessages.h"
#include "GameProto/net/TimeLuckMessages.h"
#include "GameProto/net/TurntableMessages.h"
#include "GameProto/net/XianJunMessages.h"
#include "Support/GameNative/ServedRole.h"

namespace StandIn {
namespace {

using namespace net;

// Several wheels and draws are tried for what they refuse, for the odds they display and for the
// grand prize they promise. Wheel() reads an entry from the last turn data the server sent, so it
// shows the state after the latest request. The promise is followed through two messages, one with
// the turn by which the prize must come and one with the turns made so far. The last test carries
// both into a new round, where the counters restart but the progress must not.
struct WheelServices : testing::Test {
  Server server{ServedRole::Options()};
  ServedRole role{server};

  CSTurnTableEntry Wheel(size_t index) { return role.Last<CSNotifyTurnTableTurnData>().TurnTableList[index]; }
};

TEST_F(WheelServices, RefuseWhatIsNotPaidNotEarnedOrNotThere) {
  EXPECT_EQ(role.Refusal(CSTurntableTurnReq{1, 1}), "");  // free
  // The free turn is used up, and ten turns have to be paid for by a role that was given no money.
  EXPECT_EQ(role.Refusal(CSTurntableTurnReq{1, 10}), "元宝不足");
  EXPECT_EQ(role.Refusal(CSTurntableTurnReq{3, 1}), "机缘未足，购得元宝后再来");
  EXPECT_EQ(role.Refusal(CSTurntableTurnReq{1, 3}), "没有这样的转法");
  EXPECT_EQ(role.Refusal(CSTurntableTurnReq{4, 1}), "没有这座灵盘");
  // Box 5 exists but is not earned yet; box 6 does not exist.
  EXPECT_EQ(role.Refusal(CSGetTurnTableBoxAwardReq{1, 5}), "尚未达成领取条件");
  EXPECT_EQ(role.Refusal(CSGetTurnTableBoxAwardReq{1, 6}), "没有这份奖励");
  EXPECT_EQ(role.Refusal(CSXianJunActTurnReq{1}), "");
  EXPECT_EQ(role.Refusal(CSGetXianJunActBoxAwardReq{5}), "尚未达成领取条件");
  role.Skip(5 * kDay);
  EXPECT_EQ(role.Refusal(CSTurntableTurnReq{1, 1}), "活动未开启或已结束");
  // The two activities end separately: five days close the turntable while this one goes on.
  EXPECT_EQ(role.Refusal(CSXianJunActTurnReq{1}), "");
}

TEST_F(WheelServices, TheOddsThatPlayersReadAddUpToAll) {
  // Keyed by pool, as each wheel and each layer must add up to 100 by itself; a new key starts at
  // zero.
  std::map<std::string, double> sums;
  for (const auto& cell : role.Last<CSNotifyTurnTableCellCfg>().TurnTableCellList) {
    // The rate is text meant for display, so the sum tests the very figures that players read,
    // rounding included.
    sums["wheel " + std::to_string(cell.TurnTableType)] += std::stod(cell.ShowRate);
  }
  for (const auto& reward : role.Last<CSNotifyPeakActCfg>().RewardCfgList) {
    sums["layer " + std::to_string(reward.DangWei)] += std::stod(reward.ShowRate);
  }
  for (const auto& cell : role.Last<CSNotifyXianJunActCfg>().XianJunActCfgList) {
    sums["treasury"] += std::stod(cell.ShowRate);
  }
  for (const auto& box : role.Last<CSNotifyTimeLuckActCfg>().BaseCfgList) sums["luck"] += std::stod(box.ShowRate);
  for (const auto& [pool, sum] : sums) EXPECT_NEAR(sum, 100, 0.001) << pool;
}

TEST_F(WheelServices, AGrandPrizeComesByTheTurnThatPromisesItAgainAndAgain) {
  role.Give("元宝×20000");
  constexpr uint32_t kGrandPrize = 1;
  int grandPrizes = 0;
  for (int spin = 0; spin < 20; ++spin) {
    // Read before the turns, since a prize moves the promise further on. If it names turn 60, say,
    // and ten turns lead from 50 to 60, one of those ten must hit.
    const int promisedTurn = role.Last<CSNotifyTurnTableCellCfg>().TurnTableCellList[0].MinimumCntMax;
    const auto answer = role.Ask<CSTurntableTurnRes>(CSTurntableTurnReq{1, 10});
    EXPECT_EQ(answer.HitCellList.HitCellID.size(), 10u);
    // Ten rewards for ten turns, so equal ones are not merged into one entry.
    EXPECT_EQ(answer.BootyAwardList.AwardItem.size(), 10u);
    const auto hits = std::ranges::count(answer.HitCellList.HitCellID, kGrandPrize);
    // The total is unsigned and the promise signed; cmp_greater_equal compares their true values
    // without converting either.
    if (std::cmp_greater_equal(Wheel(0).TotalTurnCnt, promisedTurn)) {
      EXPECT_GE(hits, 1);
    }
    grandPrizes += static_cast<int>(hits);
  }
  // Twenty times ten turns make 200, and several prizes among them show that the promise is
  // renewed after it has been kept.
  EXPECT_GE(grandPrizes, 3);
  EXPECT_EQ(Wheel(0).TotalTurnCnt, 200u);
}

TEST_F(WheelServices, WhatTurnsHaveGatheredTowardsAGrandPrizeCountsInTheNextRound) {
  ServedRole veteran(server, "veteran");
  server.RunGm(veteran.Role(),
               Format("startact {0}", static_cast<int>(ResDef::ActivityType::ACTIVITY_TYPE_TIME_LUCK_ACT)));
  // The distance is what has to survive the change of rounds, as the total alone goes back to
  // zero. The cast keeps the subtraction signed.
  const auto turnsToGo = [&] {
    return veteran.Last<CSNotifyTurnTableCellCfg>().TurnTableCellList[0].MinimumCntMax -
           static_cast<int>(veteran.Last<CSNotifyTurnTableTurnData>().TurnTableList[0].TotalTurnCnt);
  };
  ASSERT_EQ(veteran.Refusal(CSTimeLuckActLotteryReq{1}), "");
  const uint32_t luck = veteran.Last<CSNotifyTimeLuckActData>().LuckValue;
  // These two guard the test: without gathered luck or progress, carrying over could not be told
  // from starting anew.
  ASSERT_GT(luck, 30u);
  ASSERT_LT(turnsToGo(), 40);
  const int before = turnsToGo();

  veteran.Skip(15 * kDay);
  EXPECT_EQ(veteran.Last<CSNotifyTurnTableTurnData>().TurnTableList[0].TotalTurnCnt, 0u);
  // With the total at zero, an equal distance means that the promised turn itself has moved closer
  // by the turns made earlier.
  EXPECT_EQ(turnsToGo(), before);
  EXPECT_EQ(veteran.Last<CSNotifyTimeLuckActData>().AllLotteryCnt, 0u);
  EXPECT_EQ(veteran.Last<CSNotifyTimeLuckActData>().LuckValue, luck);
}

}  // namespace
}  // namespace StandIn
