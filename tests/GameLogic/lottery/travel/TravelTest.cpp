// The dice hunt, by its rules alone and played by taps against the stand-in server.
#include <gmock/gmock.h>

#include "GameLogic/events/ITreasureHuntTravelUI.h"
#include "GameLogic/lottery/travel/TreasureHuntTravelDataMgr.h"
#include "GameProto/net/CSTreasureHuntRollDiceRes.h"
#include "Support/GameLogic/SampleRewards.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::HasSubstr;

TEST(DiceBoardRules, APartialPushReplacesItsEntriesAndATotalOneReplacesAll) {
  TreasureHuntTravelDataMgr& board = DiceBoard();
  board.OnNotifyTreasureHuntTravelActCfg({.TaskCfgList = {{.TaskID = 1, .TabID = 1}, {.TaskID = 2, .TabID = 2}}});
  // IsTotal 1 comes first, since DiceBoard is shared and may hold what an earlier test left.
  board.OnNotifyTreasureHuntTravelActData({.IsTotal = 1, .TaskDataList = {{1, 3}, {2, 5, 9}}});
  EXPECT_TRUE(board.HaveAnyTaskCanGetReward(2));
  EXPECT_FALSE(board.CheckRedPoint());  // there are no tabs

  // Without IsTotal, entry 2 is replaced in its place, 7 is appended and 1 stays, which makes
  // three. Lap entry 5 arrives as already received, so it offers no box.
  board.OnNotifyTreasureHuntTravelActData({.TaskDataList = {{2, 5, 9, 1}, {7, 1}}, .CircleDataList = {{5, 9, 1}}});
  ASSERT_EQ(board.TreasureHuntActData().TaskDataList.size(), 3u);
  EXPECT_EQ(board.GetTaskDataEntry(1)->Progress, 3);
  EXPECT_EQ(board.TreasureHuntActData().TaskDataList[1].HaveReceive, 1);
  EXPECT_FALSE(board.HaveAnyTaskCanGetReward(2));
  EXPECT_FALSE(board.HaveAnyCircleBoxCanGetAward());

  board.OnNotifyTreasureHuntTravelActData({.IsTotal = 1});
  EXPECT_EQ(board.GetTaskDataEntry(1), nullptr);
  EXPECT_EQ(board.GetCircleDataEntry(5), nullptr);
}

struct Travelling : PlayedVeteran {
  void SetUp() override {
    PlayedVeteran::SetUp();
    Gm("startact 73");
    Await("m_btnDiceBoard");
  }
  static const net::CSNotifyTreasureHuntActData& Data() { return DiceBoard().TreasureHuntActData(); }
  // What a server could answer, but for its points.
  void Roll(std::initializer_list<int32_t> points) {
    net::CSTreasureHuntRollDiceRes roll = {.BootyList = SampleAwards(1)};
    for (const int32_t point : points) roll.DicePoint.push_back(point);
    ITreasureHuntTravelUI::OnTreasureHuntRollDiceSuccess(roll);
  }
  // Feeds the client a copy of its data with another grid; the server itself is not told and keeps
  // its own place. Call it before Roll, which sets points but no grid.
  void MoveServerTo(int grid) {
    net::CSNotifyTreasureHuntActData data = Data();
    data.CurGridID = grid;
    DiceBoard().OnNotifyTreasureHuntTravelActData(data);
  }
};

TEST_F(Travelling, TheMarkerHopsToWhereTheServerSaysAndThenShowsTheRewards) {
  const int start = Data().CurGridID;
  Tap("m_btnDiceBoard", "m_btnPlay");
  Await("m_btnSkip");
  // The data already holds the new grid while the dice are shown, so the throw is known before the
  // marker hops, and the picture of the die has to agree with it.
  const int moved = Data().CurGridID - start;
  ASSERT_THAT(moved, testing::AllOf(testing::Ge(1), testing::Le(6)));
  Tap("m_btnSkip");
  EXPECT_EQ(SpriteOf("m_imgDice"), "touzizhengmian" + std::to_string(moved));
  Wait(3);  // two with the dice, then the hops
  EXPECT_FALSE(IsShown("GetRewardUI"));
  Await("GetRewardUI");
  TapAt({20, 20});
  const Engine::Vector2 place = PlaceOf("m_goPlayerItem");
  Tap("TreasureHuntTravelUI/m_btnClose", "m_btnDiceBoard");
  EXPECT_EQ(PlaceOf("m_goPlayerItem"), place);
  Restart();
  EXPECT_EQ(Data().CurGridID, start + moved);
}

TEST_F(Travelling, TheBoardFillsAnewBehindTheLastGridAndItsBlankStaysBlank) {
  MoveServerTo(20);
  Tap("m_btnDiceBoard");
  // The board has 21 grids, and the icons show what lies ahead: at grid 20 that is one.
  EXPECT_EQ(CountOf("m_rectTravel/m_imgIcon"), 1);
  MoveServerTo(1);
  // Two steps lead from 20 to 21 and on to 1. On 21 the board fills anew and shows 21 less the
  // blank one, 20; on grid 1 one more is gone.
  Roll({1, 1});
  Wait(6.2);  // the dice, the hop to the last grid, and the rest on it
  EXPECT_EQ(CountOf("m_rectTravel/m_imgIcon"), 20);
  Await("GetRewardUI", 12);
  TapAt({20, 20});
  // All but the blank one and the first of the new lap.
  EXPECT_EQ(CountOf("m_rectTravel/m_imgIcon"), 19);
}

TEST_F(Travelling, AnImpossibleRollEndsWhereTheServerSays) {
  struct Case {
    const char* name;
    std::initializer_list<int32_t> points;
  };
  for (const Case& roll : {Case{"a point that no die has", {7}}, {"a step off the board", {2}}}) {
    MoveServerTo(3);
    Tap("m_btnDiceBoard");
    net::CSNotifyTreasureHuntActCfg config = DiceBoard().TreasureHuntActCfg();
    const net::CSNotifyTreasureHuntActCfg whole = config;
    // Breaks the way behind the fourth grid: from 3 the first step reaches 4 and the second leads
    // to 99, which is no grid. The marker then has to go to the server's grid 12, with 21 - 12 = 9
    // icons ahead.
    config.GridCfgList[3].NextGridID = 99;
    DiceBoard().OnNotifyTreasureHuntTravelActCfg(config);
    MoveServerTo(12);
    Roll(roll.points);
    Await("GetRewardUI", 12);
    TapAt({20, 20});
    EXPECT_EQ(CountOf("m_rectTravel/m_imgIcon"), 9) << roll.name;
    // A real throw needs the whole configuration again; it shows that the failed one has not left
    // the window busy.
    DiceBoard().OnNotifyTreasureHuntTravelActCfg(whole);
    Tap("m_btnPlay");
    EXPECT_TRUE(IsShown("TreasureHuntTravelRollDiceUI")) << roll.name;
    Await("GetRewardUI", 12);
    TapAt({20, 20});
    Tap("TreasureHuntTravelUI/m_btnClose");
  }
}

TEST_F(Travelling, SkippedRollsShowTheirRewardsAtOnceForTheRestOfTheRun) {
  Tap("m_btnDiceBoard", "m_toggleJumpAnim", "m_btnPlayTenTimes");
  EXPECT_TRUE(IsShown("GetRewardUI"));
  TapAt({20, 20});
  const int next = static_cast<int>(DiceBoard().TreasureHuntActCfg().GridCfgList.size()) - Data().CurGridID;
  // The blank is subtracted only while it lies ahead, up to grid 9. From grid 4 there are 21 - 4 =
  // 17 grids ahead, 16 of them with icons.
  EXPECT_EQ(CountOf("m_rectTravel/m_imgIcon"), next - (Data().CurGridID < 10 ? 1 : 0));
  Restart();
  // The tick is not touched again, so it must have outlived the restart.
  Tap("m_btnDiceBoard", "m_btnPlay");
  EXPECT_TRUE(IsShown("GetRewardUI"));
}

TEST_F(Travelling, ABoxIsTakenOnceItsLapsAreDone) {
  Tap("m_btnDiceBoard");
  ASSERT_TRUE(DiceBoard().HaveAnyCircleBoxCanGetAward());
  Tap("m_itemBoxes/m_goRed");
  EXPECT_TRUE(IsShown("GetRewardUI"));
  EXPECT_FALSE(DiceBoard().HaveAnyCircleBoxCanGetAward());
}

TEST_F(Travelling, ABoxIsReadyWhenTheServerSaysSoAndStaysSoAfterTheEnd) {
  Tap("m_btnDiceBoard");
  const net::CSNotifyTreasureHuntActData whole = Data();
  net::CSNotifyTreasureHuntActData incomplete = whole;
  // Only the time is removed; without it a box is not ready, whatever the laps say.
  for (auto& lap : incomplete.CircleDataList) lap.CompleteTime = 0;
  DiceBoard().OnNotifyTreasureHuntTravelActData(incomplete);
  Wait(0.1);
  EXPECT_FALSE(IsShown("m_itemBoxes/m_goRed"));
  DiceBoard().OnNotifyTreasureHuntTravelActData(whole);
  Skip(6 * 24 * 3600);
  Wait(2.5);
  Tap("m_itemBoxes/m_goRed");
  EXPECT_TRUE(IsShown("GetRewardUI"));
}

TEST_F(Travelling, AnExchangeTakesAsManyAsTheRoleCanPay) {
  // Clears the balance, so that 175000 is the whole purse. At 168000 / 7 = 24000 apiece it pays
  // for 7 and leaves 7000.
  Gm("addmoney 2 -2000000000");
  Give("铜钱×175000");
  Tap("m_btnDiceBoard", "m_btnGetMore", "以物易物", "m_btnMax");
  EXPECT_EQ(TextOf("m_inputNum"), "7");
  EXPECT_EQ(TextOf("m_textPrice"), "168000");
  struct Case {
    const char* typed;
    const char* count;
  };
  // Typed counts are held between 1 and 7, so 25 becomes 7 and both 0 and -3 become 1. The last
  // one, 2, is what gets exchanged below.
  for (const Case& input : {Case{"7", "7"}, {"25", "7"}, {"0", "1"}, {"-3", "1"}, {"2", "2"}}) {
    Type("m_inputNum", input.typed);
    TapAt({375, 1290});  // below the list, which ends the typing
    EXPECT_EQ(TextOf("m_inputNum"), input.count) << input.typed;
  }
  TakeTips();
  const int dice = Data().DiceCnt;
  Tap("m_btnGet");
  EXPECT_EQ(Data().DiceCnt, dice + 2);
  EXPECT_EQ(DiceBoard().GetExchangeDataEntry(1)->ExchangeCnt, 2u);

  TapAt({20, 20});
  net::CSNotifyTreasureHuntActData usedUp = Data();
  // With the limit reached the count drops to 0, and its usual lower bound of 1 no longer holds.
  usedUp.ExchangeDataList = {{1, DiceBoard().TreasureHuntActCfg().ExchangeCfgList[0].LimitCnt}};
  DiceBoard().OnNotifyTreasureHuntTravelActData(usedUp);
  Wait(0.1);
  for (const char* button : {"m_dbtnAdd", "m_dbtnSubtract", "m_btnMax"}) {
    TakeTips();
    Tap(button);
    EXPECT_THAT(TakeTips(), Contains("可兑换的次数已经用完")) << button;
    EXPECT_EQ(TextOf("m_inputNum"), "0") << button;
  }
}

struct NewTraveller : PlayedGame {};

TEST_F(NewTraveller, SeesWhatIsSoldOutLastOnceHeOpensThePageOfPacksAgain) {
  Play("gm startact 73; gm setlevel 20; skip 1d; restart; m_btnDiceBoard m_btnGetMore 行囊礼包");
  const std::string first = TextOf("m_textName");
  Gm("charge 44760");
  Wait(0.5);
  TapAt({20, 20});
  // The sold-out pack keeps its place while the page is open; leaving and returning moves it away
  // from the top.
  EXPECT_EQ(TextOf("m_textName"), first);
  Tap("每日历练", "行囊礼包");
  EXPECT_NE(TextOf("m_textName"), first);
}

// Without dice a throw ends in a tip. The task then brings 2 dice and the charge 3 more, which
// makes 5.
TEST_F(NewTraveller, EarnsDiceByTasksAndBuysMore) {
  Play("gm startact 73; gm setlevel 20; skip 1d; restart; m_btnDiceBoard m_btnPlay");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("寻宝骰子")));
  Tap("m_btnGetMore", "m_btnGet");
  TapAt({20, 20});
  EXPECT_EQ(DiceBoard().TreasureHuntActData().DiceCnt, 2);
  Gm("charge 44760");
  Wait(0.5);
  EXPECT_EQ(CountOf("GetRewardUI"), 1);
  EXPECT_EQ(DiceBoard().TreasureHuntActData().DiceCnt, 5);
  EXPECT_EQ(DiceBoard().GetGiftDataEntry(44760)->BuyCnt, 1u);
}

}  // namespace
}  // namespace TzGame
