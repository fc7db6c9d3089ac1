// When and where the reward window comes up.
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameProto/net/CSGetDiamondDiyAwardRes.h"
#include "Support/GameLogic/SampleRewards.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

// Adds the same helpers to either kind of played game. The base depends on the template argument,
// so its members have to be reached through this->.
template <class Game>
struct Rewarded : Game {
  // As after a payment, at a moment of the server's own.
  void Reward(int kinds) {
    this->Act([kinds](StandIn::Player& player) {
      player.Push(net::CSGetDiamondDiyAwardRes{.BootyAwardList = SampleAwards(kinds)});
    });
    this->Wait(0.1);
  }
  // Counts the reward cells on show, and 0 means that no reward window is up. Tests that queue
  // several rewards give each a different number of kinds, so that the count tells which one is
  // showing.
  int KindsShown() { return this->CountOf("GetRewardUI/m_itemReward"); }
  void TapAway() {
    this->Hold({20, 20});
    this->Release();
    this->Wait(0.1);
  }
};

using Rewards = Rewarded<PlayedGame>;
using RewardsInMatch = Rewarded<PlayedVeteran>;

TEST_F(Rewards, ComeOneAfterAnotherAndEndWithTheLogout) {
  for (const int kinds : {1, 2, 3}) Reward(kinds);
  EXPECT_EQ(KindsShown(), 1);
  TapAway();
  // Comes too soon after the second reward has appeared and is ignored.
  TapAway();
  EXPECT_EQ(KindsShown(), 2) << "a loose double tap hides none unseen";
  PressBack();
  Wait(0.1);
  EXPECT_EQ(KindsShown(), 3);
  // Waits behind the third reward, so the restart has to drop both the one on show and the one in
  // the queue.
  Reward(4);
  Restart();
  Wait(1);
  EXPECT_EQ(KindsShown(), 0);
}

TEST_F(Rewards, StandInFrontOfTheShopThatStaysOpenWhileTheFightWaits) {
  Play("gm addd -280; gm finchapter 2; chapter 3; stage 9; die; m_btnFree; wait 3; die; m_btnCost");
  // Compared again after a wait of three seconds under the reward window, which shows that the
  // countdown stands still.
  const std::string secondsLeft = TextOf("ReliveUI/m_textLeftTime");
  Play("ShopGroupCommonUIItem; m_btnPay; await GetRewardUI");
  EXPECT_EQ(TopWindow(), "GetRewardUI");
  Wait(3);
  TapAway();
  EXPECT_EQ(TopWindow(), "QuickBuyUI");
  EXPECT_EQ(TextOf("ReliveUI/m_textLeftTime"), secondsLeft);

  Play("QuickBuyUI/m_btnClose; m_btnCost; wait 1");
  const BattleSys& battle = BattleSys::Instance();
  ASSERT_FALSE(battle.IsPause());
  Reward(1);
  EXPECT_TRUE(battle.IsPause());
  // This tap falls just after the window came up and does not close it; after another 0.3 seconds
  // the next one does, and the fight goes on.
  TapAway();
  EXPECT_EQ(KindsShown(), 1) << "he was still steering";
  Wait(0.3);
  TapAway();
  EXPECT_FALSE(battle.IsPause());
}

TEST_F(Rewards, ThatABeginningFightHasClosedComeAgain) {
  Reward(1);
  Play("chapter 1");
  // The reward was on show when the chapter began. It has to return once the fight is up, and then
  // hold the fight.
  Await("GetRewardUI");
  EXPECT_TRUE(BattleSys::Instance().IsPause());
}

TEST_F(RewardsInMatch, WaitUntilItIsOver) {
  Tap("m_btnJiangHu", "m_itemWLMZ", "m_btnMatch");
  // The reward must arrive with the level loaded, or the test would not show that a match holds it
  // back.
  Await("the match", [] { return LevelMgr::Instance().Status() == LevelStatus::StatusLoaded; }, 40);
  Reward(1);
  Wait(2);
  EXPECT_EQ(KindsShown(), 0);
  Tap("m_btnPause", "m_btnHomePage");
  Await("GetRewardUI");
  EXPECT_EQ(TopWindow(), "GetRewardUI");
}

}  // namespace
}  // namespace TzGame
