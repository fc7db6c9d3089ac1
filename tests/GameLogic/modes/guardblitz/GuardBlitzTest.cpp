// Guard blitz, played by taps against the stand-in server.
#include <gmock/gmock.h>

#include "GameLogic/modes/guardblitz/ShouWeiShanJiDataMgr.h"
#include "GameLogic/social/rank/PlayerRankDataMgr.h"
#include "GameProto/net/CSGetPlayerRankRes.h"
#include "GameProto/net/CSNotifyGuardBlitzData.h"
#include "Support/startup/PlayedGame.h"
#include "Support/startup/play/StagePlay.h"
#include "standin/Service.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

// Works on a manager of its own, without server or windows, so what it holds comes from the calls
// below.
TEST(GuardBlitzRules, AnAwardCallsOnceReachedAndASeniorOneCountsForBoth) {
  ShouWeiShanJiDataMgr blitz;
  EXPECT_EQ(blitz.Difficult(), 1);
  // A difficulty below 1 is read as 1, the same as before any data came. A score of 500 calls for
  // nothing while no awards are configured.
  blitz.UpdtaShouWeiShanJiData({.DailyMaxScore = 500, .Difficult = -3});
  EXPECT_EQ(blitz.Difficult(), 1);
  EXPECT_FALSE(blitz.IsShouWeiScoreAwardRed());

  // Sets both limits to the edge: a score of 500 reaches award 7 but not 8, and with no tokens
  // treasury award 1 is reached but not 2. One award on each side therefore causes the call.
  blitz.UpdtaShouWeiShanJiCfg(
      {.ScoreAwardList = {{.ID = 7, .NeedDailyMaxScore = 500}, {.ID = 8, .NeedDailyMaxScore = 501}},
       .TreasuryAwardList = {{.ID = 1, .NeedToken = 0}, {.ID = 2, .NeedToken = 1}}});
  EXPECT_TRUE(blitz.IsShouWeiScoreAwardRed());
  EXPECT_TRUE(blitz.IsShouWeiBaoKuAwardRed());
  // The entry {1, 1} marks treasury award 1 as taken on its free and its high side alike.
  blitz.UpdtaShouWeiShanJiData({.DailyMaxScore = 500, .ScoreAwardList = {7}, .TreasuryAwardList = {{1, 1}}});
  EXPECT_FALSE(blitz.IsShouWeiScoreAwardRed());
  EXPECT_FALSE(blitz.IsShouWeiBaoKuAwardRed());
  EXPECT_TRUE(blitz.GetBaoKuFreeAwardIsRec(1) && blitz.GetBaoKuHighAwardIsRec(1));

  // A logout must drop the configuration as well as the scores, or the next role would see them.
  blitz.OnRoleLogout();
  EXPECT_EQ(blitz.GetShouWeiDiffCfg(1), nullptr);
  EXPECT_EQ(blitz.ShouWeiShanJiData().DailyMaxScore, 0u);
}

class GuardBlitz : public PlayedVeteran {
 protected:
  void SetUp() override {
    PlayedVeteran::SetUp();
    Gm("startact 51");
    // The entry button comes some time after the activity starts, so the tests may tap it at once.
    Await("m_btnGuardBlitz");
  }
};

TEST_F(GuardBlitz, ADifficultyOpensWithTheBestScoreAndAFightCountsForTheDay) {
  Tap("m_btnGuardBlitz");
  EXPECT_EQ(TextOf("m_textDiff"), "3");
  EXPECT_EQ(TextOf("m_itemToday/m_textScore"), "2860");
  // The first tap goes from 3 to 4, the second stays there and raises the tip.
  Tap("m_btnDiffUp", "m_btnDiffUp");
  EXPECT_EQ(TextOf("m_textDiff"), "4");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("4500")));
  // Four taps down from 4 would give 0, but the lowest difficulty is 1.
  Tap("m_btnDiffDown", "m_btnDiffDown", "m_btnDiffDown", "m_btnDiffDown");
  EXPECT_EQ(TextOf("m_textDiff"), "1");
  PlayerRankDataMgr::Instance().UpdataRankInfo({.RankTypeID = 115});
  Wait(0.1);
  EXPECT_TRUE(IsShown("m_itemTopPlayer")) << "an empty answer changes nothing";

  // With the day's best cleared on the server, whatever the coming fight scores becomes the best.
  // Otherwise an older, higher score could stand in m_textBest.
  Act([](StandIn::Player& player) { player.Kept<net::CSNotifyGuardBlitzData>().DailyMaxScore = 0; });
  Tap("m_btnFight");
  Await("BattleMainUI", 20);
  // At the first difficulty nobody gets past the veteran.
  for (int seconds = 0; seconds < 200 && !IsShown("ShouWeiShanJiResultUI"); ++seconds) {
    // Events are answered before fighting on, since a battle that waits for an answer would not
    // reach its end within the 200 rounds.
    StagePlay::AnswerEvent(*this);
    StagePlay::Fight(*this, 1);
  }
  const std::string score = TextOf("m_textCurrent");
  EXPECT_GT(std::stoi(score), 0);
  EXPECT_TRUE(IsShown("m_goWin"));
  EXPECT_EQ(TextOf("m_textBest"), score);
  Tap("ShouWeiShanJiResultUI/m_btnClose");
  Await("ShouWeiShanJiUI");
  EXPECT_EQ(TextOf("m_textDiff"), "1");
  EXPECT_EQ(TextOf("m_itemToday/m_textScore"), score);
}

TEST_F(GuardBlitz, AwardsAreTakenFromBothPagesAndStayTakenAfterARestart) {
  Tap("m_btnGuardBlitz", "m_btnAward", "m_btnQuickGet");
  Await("GetRewardUI");
  // A tap near the corner closes the reward window, which would otherwise cover the page for the
  // next taps.
  TapAt({20, 20});
  EXPECT_THAT(ShouWeiShanJiDataMgr::Instance().ShouWeiShanJiData().ScoreAwardList, ElementsAre(1, 2, 3, 4));

  // The final award costs more tokens than the veteran has, so it is refused and the page stays as
  // it was.
  Tap("翡翠宝库", "m_itemFinal/m_btnGet");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("翡翠令不足")));
  Tap("ShouWeiShanJiBaoKuAwardPageUIItem[2]/m_btnGet");
  Await("GetRewardUI");
  TapAt({20, 20});
  // Taking the free part leaves the high part on offer. It can be taken after the charge, which
  // removes the unlock button.
  EXPECT_TRUE(IsShown("ShouWeiShanJiBaoKuAwardPageUIItem[2]/m_btnHighGet"));
  Gm("charge 37600");
  Await("GetRewardUI");
  TapAt({20, 20});
  EXPECT_FALSE(IsShown("m_btnUnlock"));
  Tap("ShouWeiShanJiBaoKuAwardPageUIItem[2]/m_btnHighGet");
  Await("GetRewardUI");
  TapAt({20, 20});

  Restart();
  Tap("m_btnGuardBlitz", "m_btnAward", "翡翠宝库");
  EXPECT_TRUE(IsShown("ShouWeiShanJiBaoKuAwardPageUIItem[2]/m_goAwarded"));
  // Row 2 has both parts taken, while row 1 still offers its high part: the unlocking has
  // outlasted the restart too.
  EXPECT_TRUE(IsShown("ShouWeiShanJiBaoKuAwardPageUIItem[1]/m_btnHighGet"));
}

}  // namespace
}  // namespace TzGame
