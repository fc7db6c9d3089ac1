/*
 * Plays the idle reward window from the first tap to the payout. Gold gathers at one a second up
 * to a limit, and spare stamina is traded for gold in the same window. The tests move the clock or
 * change the server's player, then compare the role's gold before and after a tap.
 */
#include "GameLogic/level/guaji/GuaJiDataMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::StartsWith;

TEST_F(PlayedGame, IdleRewardsOpenWithChapterOneAndCanBeFetchedAfterAMinute) {
  EXPECT_FALSE(IsShown("m_btnIdleReward"));
  Play("gm finchapter 1; restart; m_btnIdleReward m_btnRecieve");
  EXPECT_THAT(TakeTips(), ElementsAre("奖励还在积攒，稍后再来领取"));
  Wait(3);
  EXPECT_THAT(TextOf("m_textCanNotGet"), StartsWith("00:00:5"));
  EXPECT_EQ(TextOf("m_textGoldGet"), "+1/");

  Play("skip 60; wait 2");
  EXPECT_FALSE(IsShown("m_textCanNotGet"));
  EXPECT_TRUE(IsShown("m_goIdleRed"));
  const uint32_t gold = CurrentRole()->Gold();
  Tap("m_btnRecieve");
  EXPECT_EQ(TopWindow(), "GetRewardUI");
  // About 65 seconds have gone by, yet 60 gold is paid: the odd seconds after a full minute do not
  // count here.
  EXPECT_EQ(CurrentRole()->Gold() - gold, 60u);
  Restart();
  EXPECT_FALSE(IsShown("m_goIdleRed"));

  Start(Begin::LoginScreen);
  // The manager is a singleton, so the last player's open button must not survive the return to
  // the login screen.
  EXPECT_FALSE(GuaJiDataMgr::Instance().GetGuaJiBtnIsOpen());
}

TEST_F(PlayedGame, IdleRewardsStopGatheringAfterTwelveHours) {
  Play("gm finchapter 1; restart; gm idle 2; m_btnIdleReward");
  EXPECT_THAT(TextOf("m_textHangUpTime"), StartsWith("02:00:"));
  Play("skip 1d; restart; m_btnIdleReward");
  EXPECT_FALSE(IsShown("m_textHangUpTime"));
  const uint32_t gold = CurrentRole()->Gold();
  Tap("m_btnRecieve");
  // Two hours and a day make 26 hours, of which 12 are paid: 43200 seconds at one gold each.
  EXPECT_EQ(CurrentRole()->Gold() - gold, 12u * 60 * 60);
}

TEST_F(PlayedVeteran, SpareStaminaIsTradedInLotsOfTen) {
  Act([](StandIn::Player& player) { player.Base().ExtraStma = 9; });
  Tap("m_btnIdleReward", "m_btnYouLi");
  EXPECT_THAT(TakeTips(), ElementsAre("备用体力达到10点才能游历"));

  Act([](StandIn::Player& player) { player.Base().ExtraStma = 27; });
  const uint32_t gold = CurrentRole()->Gold();
  Tap("m_btnYouLi");
  EXPECT_EQ(TopWindow(), "GetRewardUI");
  // 27 is two lots of ten with 7 left over, so the 6400 gold below is 3200 a lot.
  EXPECT_EQ(TextOf("m_textExtraSTMA"), "7");
  EXPECT_EQ(CurrentRole()->Gold() - gold, 6400u);  // as the latest chapter pays
}

}  // namespace
}  // namespace TzGame
