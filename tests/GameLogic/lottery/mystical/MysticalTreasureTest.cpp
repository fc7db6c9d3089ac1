// The mystical treasure, by its rules alone and played by taps against the stand-in server.
#include <gmock/gmock.h>

#include "GameLogic/events/IMysticalTreasureUI.h"
#include "GameLogic/lottery/mystical/MysticalTreasureDataMgr.h"
#include "GameProto/net/JiangHuActivityMessages.h"
#include "Support/GameLogic/SampleRewards.h"
#include "Support/startup/PlayedGame.h"
#include "standin/Server.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::HasSubstr;

struct TreasureHunting : PlayedVeteran {
  static MysticalTreasureDataMgr& Hunt() { return MysticalTreasureDataMgr::Instance(); }
};

// The veteran starts with three of ten prizes found, so seven finds empty the map. The first is
// tapped before the loop, hence each pass waits for a prize first and taps for the next one last,
// except after the tenth.
TEST_F(TreasureHunting, EachFindStopsOnItsPrizeUntilTheMapIsEmpty) {
  Give("寻龙罗盘×40");
  Tap("m_btnMysticalTreasure");
  EXPECT_EQ(CountOf("m_goAwarded"), 3);
  Tap("m_btnFindTreasure");
  EXPECT_EQ(CountOf("m_goAwarded"), 3);  // the light still runs
  // The close button is refused while the light runs; the back key in AFindEndsWithItsWindow is
  // not.
  Tap("MysticalTreasureMainUI/m_btnClose");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("尚在指路")));
  for (int found = 4;; ++found) {
    Await("GetRewardUI");
    TapAt({20, 20});
    EXPECT_EQ(CountOf("m_goAwarded"), found);
    if (found == 10) break;
    Tap("m_btnFindTreasure");
  }
  EXPECT_THAT(TextOf("m_btnFindTreasure/m_textName"), HasSubstr("尽入囊中"));
  Restart();
  EXPECT_EQ(Hunt().PurchasedCnt(), 10u);
  EXPECT_EQ(Hunt().GetConsumeEntry(), nullptr);
}

TEST_F(TreasureHunting, AFindThatIsAnsweredTooLateIsShownAllTheSame) {
  Tap("m_btnMysticalTreasure");
  // Only the answer to a find is held back, by 12 seconds: long enough for the client to report a
  // timeout, and well within the 30 that are waited for the prize.
  Server().Game().Faults() = {.delaySeconds = 12, .onlyCmd = net::CSJiangHuActFindRes::kCmd};
  TapAt(PlaceOf("m_btnFindTreasure"));
  Await("GetRewardUI", 30);
  EXPECT_THAT(TakeProblems(), Contains(HasSubstr("msg timeout")));
  TapAt({20, 20});
  EXPECT_EQ(CountOf("m_goAwarded"), 4);
}

TEST_F(TreasureHunting, TheServerSaysWhatAFindLacks) {
  Tap("m_btnMysticalTreasure");
  Act([](StandIn::Player& player) {
    const uint32_t compass = Hunt().TreasureCompassID();
    // Takes exactly as many compasses as he owns on the server's side, so the find has nothing
    // left to pay with.
    player.Pay(StandIn::Price::Goods(compass, player.CountOf(compass)));
  });
  Tap("m_btnFindTreasure");
  EXPECT_THAT(TakeTips(), Contains("寻龙罗盘不足"));
}

TEST_F(TreasureHunting, ANewRoundBeginsOnAnOpenMapToo) {
  Tap("m_btnMysticalTreasure");
  Gm("endact 48");
  Gm("startact 48");
  Wait(1.5);
  EXPECT_EQ(CountOf("m_goAwarded"), 0);
}

TEST_F(TreasureHunting, AFindEndsWithItsWindow) {
  Give("寻龙罗盘×40");
  Tap("m_btnMysticalTreasure", "m_btnFindTreasure");
  // The window goes while the light still runs. No prize may pop up over the main window, but the
  // server has granted it, so the map reopens with 3 + 1 found.
  PressBack();
  Wait(0.1);
  EXPECT_EQ(TopWindow(), "GameMainUI");
  Tap("m_btnMysticalTreasure");
  EXPECT_EQ(CountOf("m_goAwarded"), 4) << "the prize is his all the same";
}

TEST_F(TreasureHunting, AFindThatIsAnsweredWhileTheMapIsClosedWaitsForIt) {
  // The event carries no prize, so the award has to be stored before it is raised.
  Hunt().UpdateBootyAward(SampleAwards(1));
  IMysticalTreasureUI::OnTreasureFindSuccess();
  Tap("m_btnMysticalTreasure");
  Give("寻龙罗盘×1");
  Await("GetRewardUI");
}

TEST_F(TreasureHunting, AFindThatIsNotOnTheMapShowsItsPrizeAtOnce) {
  Tap("m_btnMysticalTreasure");
  // 0 and 11 lie just outside the ten cells. With no cell to stop on, the prize has to appear
  // within 0.1 seconds instead of after a run.
  for (const uint32_t cell : {0, 11}) {
    Hunt().UpdateTreasureData({.BootyList = {{cell}}});
    Hunt().UpdateBootyAward(SampleAwards(1));
    IMysticalTreasureUI::OnTreasureFindSuccess();
    Wait(0.1);
    EXPECT_TRUE(IsShown("GetRewardUI")) << cell;
    TapAt({20, 20});
  }
}

TEST_F(TreasureHunting, ItsEntryCallsUntilItIsSeenAndAgainWhenThereIsSomethingToGain) {
  EXPECT_TRUE(Hunt().EntranceRedPointCheck());
  Tap("m_btnMysticalTreasure");
  EXPECT_FALSE(Hunt().EntranceRedPointCheck());
  Hunt().UpdateTreasureData({.TreasureScore = 5});
  EXPECT_FALSE(Hunt().EntranceRedPointCheck());  // he is looking at it
  Tap("MysticalTreasureMainUI/m_btnClose");
  // The same score as before, but now with the window closed, so the entry calls.
  Hunt().UpdateTreasureData({.TreasureScore = 5});
  EXPECT_TRUE(Hunt().EntranceRedPointCheck());
}

TEST_F(TreasureHunting, ARechargeGivesScoreForCompasses) {
  Gm("addmoney 28 -2000000");
  const uint32_t score = Hunt().TreasureScore();
  Gm("charge 12002");
  Wait(1);
  EXPECT_GT(Hunt().TreasureScore(), score);
  TapAt({20, 20});
  Tap("m_btnMysticalTreasure", "m_btnExchange");
  EXPECT_TRUE(IsShown("寻龙罗盘"));
}

}  // namespace
}  // namespace TzGame
