/*
 * Follows one currency from a team's chapter to the window that counts it. The test looks at the
 * progress before, plays the last stage with a friend, and compares the rewards and the window
 * afterwards. A skipped day then shows the counting start anew.
 */
#include "GameLogic/level/select/SelectChapterDataMgr.h"
#include "GameLogic/social/team/TeamSys.h"
#include "GameProto/net/CSBattleLevelPlayData.h"
#include "Support/startup/PlayedGame.h"
#include "Support/startup/play/StagePlay.h"
#include "standin/play/Hooks.h"

namespace TzGame {
namespace {

using testing::ElementsAre;

TEST_F(PlayedVeteran, AXiaKeEarnsHisOwnCurrencyForATeamsPassAndNoLoot) {
  Tap("m_btnXiaKeRoad", "m_toggleTeam");
  EXPECT_EQ(TextsOf("XiaKeRoadItem/m_textProgress").front(), "0/30");
  Tap("m_btnClose");
  Restart();
  // Set before the chapter starts, and for every player in it, as the id isn't looked at.
  StandIn::OnBattleData(Server(), [](const StandIn::Player&, net::CSBattleLevelPlayData& hero) {
    hero.AttrData.Damage *= 100;  // the boss falls at once, whatever course the fight takes
  });

  Tap("m_btnInfo", "m_itemElite", "m_btnSelect", "m_itemMakeTeam/m_btnInvite", "m_btnOperation");
  Await("his answer", [] { return TeamSys::Instance().IsInTeam(); });
  StagePlay::StartChapter(*this, SelectChapterDataMgr::Instance().CurSelectChapterId(),
                          SelectChapterDataMgr::Instance().CurSelectDiffcult());
  EXPECT_FALSE(IsShown("m_rectGold"));
  // Stages count from 0, so 9 is the tenth and last, and its gate leads to the result.
  StagePlay::JumpToStage(*this, 9);
  StagePlay::WinStage(*this);
  StagePlay::PassGate(*this);
  Await("BattleResultUIMulti");
  EXPECT_THAT(TextsOf("m_scrollItem/m_textNum"), ElementsAre("x1280", "x30"));  // experience, and the value
  Tap("m_btnClose", "TargetGiftUI/m_btnClose");

  Tap("m_btnXiaKeRoad");
  // The 30 from the result is found again twice: in one row's progress and in the day's total.
  EXPECT_EQ(TextsOf("XiaKeRoadItem/m_textProgress")[4], "30/90");
  EXPECT_EQ(TextOf("m_textTodayVal"), "今日侠义值 30/120");
  Tap("m_toggleTeam");
  Skip(86400);
  EXPECT_EQ(TextsOf("XiaKeRoadItem/m_textProgress")[1], "0/45");
  Tap("m_btnShop");
  EXPECT_TRUE(IsShown("MenPaiExchangeUI"));
}

}  // namespace
}  // namespace TzGame
