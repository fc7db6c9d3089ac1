/*
 * Checks the window that closes a chapter: the experience bar, the level, the rewards, the team's
 * rows and the way home. Some tests win a real chapter and let its result come up, others hand a
 * made-up result straight to IBattleUI, which needs no fight. The bar fills over time, so tests
 * wait before they read where it ends, or tap early to cut it short. The last fixture starts the
 * game with a chapter table of its own to show a rank in place of the experience.
 */
#include "Engine/Frame/Clock.h"
#include "Engine/Ui/Image.h"
#include "GameBase/EngineNames.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/windows/BattleResultUI.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/PlayerExpConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSFinChapterRes.h"
#include "GameProto/texts/BattleTexts.h"
#include "QorProtoBase/Format.h"
#include "Support/GameLogic/HeadlessGame.h"
#include "Support/startup/PlayedGame.h"
#include "standin/services/level/LevelEvents.h"

namespace TzGame {
namespace {

using testing::ElementsAre;

constexpr int32_t kMoreAttack = 21;

class BattleResult : public PlayedGame {
 protected:
  static constexpr int kGain = 6 * 8 + 20;  // in the first chapter: for each stage, and at its end
  // Wins one stage, teaches the same attack skill 20 times for the rest, and goes on from stage 5.
  // The last gate leads to the result window.
  void WinFirstChapter() {
    Play("chapter 1; win");
    Act([](StandIn::Player& player) { StandIn::LevelEvents::Learn(player, std::vector(20, kMoreAttack)); });
    Play("stage 5; win; gate");
  }
  // The experience that a level takes.
  static int Taken(int level) { return static_cast<int>(Table<ResDef::PlayerExpConfig>().Get(level)->Exp); }
  // 414 is the width of the full bar, so the share runs from 0 to 1.
  float BarShare() { return UiRect::Of(&Node("m_imgBar"))->Width() / 414; }
  static void ShowResultWith(const net::CSBootyAwardList& awards) {
    IBattleUI::ShowBattleResultUI(net::CSFinChapterRes{.Chapter = {1, 1}, .BootyAwardList = awards});
  }
};

TEST_F(BattleResult, AWinFillsTheBarRaisesTheLevelAndLeadsHome) {
  WinFirstChapter();
  EXPECT_EQ(TextOf("m_textStage"), "6");
  EXPECT_EQ(TextOf("m_textChapter"), "青竹山道");
  EXPECT_EQ(TextOf("m_textHeroLevel"), "1");
  // The text shows the end of the gain at once, 68 less what level 1 takes, while the level beside
  // it still reads 1. The level follows when the bar has run through and the window for the new
  // level has been seen.
  EXPECT_EQ(TextOf("m_textExp"), Format("{0}/{1}", kGain - Taken(1), Taken(2)));
  EXPECT_TRUE(IsShown("m_goNewRecord"));
  EXPECT_TRUE(BattleSys::Instance().IsPause());

  Await("LevelUpUI", 2);
  Tap("LevelUpUI/m_btnClose");
  EXPECT_EQ(TextOf("m_textHeroLevel"), "2");
  EXPECT_NEAR(BarShare(), static_cast<float>(kGain - Taken(1)) / Taken(2), 0.01);
  Tap("BattleResultUI/m_btnClose");
  EXPECT_FALSE(BattleSys::Instance().IsInBattle());
  EXPECT_TRUE(IsShown("GameMainUI"));
  EXPECT_EQ(Clock::Scale(), 1);

  // The same chapter with the same result a second time is no longer a record.
  WinFirstChapter();
  EXPECT_FALSE(IsShown("m_goNewRecord"));
}

TEST_F(BattleResult, AnEarlyTapShowsTheNewLevelOnceAndDoesNotLeave) {
  WinFirstChapter();
  // The first tap cuts the filling short and brings up the new level, and the second closes that
  // window. Had the filling gone on underneath, the level window would come up again within the
  // wait and be on top.
  Tap("BattleResultUI/m_btnClose", "LevelUpUI/m_btnClose");
  Wait(2);
  EXPECT_EQ(TopWindow(), "BattleResultUI");
  PressBack();
  EXPECT_TRUE(IsShown("BattleResultUI"));
}

TEST_F(BattleResult, TheBarEndsWhereTheGainLeads) {
  // A gain that exactly fills level 1 ends at level 2 with an empty bar. One that takes levels 1
  // and 2 and half of level 3 ends at 3 with a share of 0.5. From 59 a huge gain stops at 60,
  // where there is nothing left to count: the text is empty and the bar full.
  const struct {
    int level, gain;
    std::string levelShown, text;
    float share;
  } cases[] = {
      {1, 0, "1", Format("0/{0}", Taken(1)), 0},
      {1, Taken(1), "2", Format("0/{0}", Taken(2)), 0},
      {1, Taken(1) + Taken(2) + Taken(3) / 2, "3", Format("{0}/{1}", Taken(3) / 2, Taken(3)), 0.5f},
      {59, 1'000'000, "60", "", 1},  // the top level
  };
  for (const auto& [level, gain, levelShown, text, share] : cases) {
    SCOPED_TRACE(gain);
    // Set anew for each case, since the window starts counting from the level that the role has
    // now.
    Gm(Format("setlevel {0}", level));
    ShowResultWith({.AwardItem = {{.AwardItemType = 2, .AwardItemCnt = gain}}});
    Wait(1.5);
    EXPECT_EQ(TextOf("m_textHeroLevel"), levelShown);
    EXPECT_EQ(TextOf("m_textExp"), text);
    EXPECT_EQ(TextOf("m_textDefeat"), "0%");
    EXPECT_NEAR(BarShare(), share, 0.01);
    EXPECT_EQ(IsShown("m_goNoReward"), gain == 0);
    // Closed so that the next case opens a window that starts from its own level and gain.
    IBattleUI::CloseBattleResultUI();
  }
}

TEST_F(BattleResult, TheRewardsScrollOnADragAndCloseOnATap) {
  net::CSBootyAwardList awards;
  // Twenty rewards are more than fit, so the drag has something to move. A drag that starts on the
  // list must not count as the tap that closes the window.
  awards.AwardItem.assign(std::vector(20, StandIn::Rewards::Parse("玄铁").AwardItem[0]));
  ShowResultWith(awards);
  Drag("m_scrollItem", {0, -100});
  EXPECT_TRUE(IsShown("BattleResultUI"));
  TapAt(PlaceOf("m_scrollItem"));
  EXPECT_FALSE(IsShown("BattleResultUI"));
}

TEST_F(BattleResult, ATeamIsListedWithOnesOwnRowFirst) {
  IBattleUI::ShowBattleResultUI(net::CSFinChapterRes{
      .Chapter = {1, 1},
      .PlayerStatDataList = {{.RoleID = 7, .RoleName = "甲", .TotalDamage = 800},
                             {.RoleID = CurrentRole()->roleid(), .RoleName = "乙", .TotalDamage = 200}}});
  Wait(0.1);
  // One's own row comes first although it is second in the data and has less damage. Its bar is
  // measured against the highest damage: 200 / 800 = 0.25.
  EXPECT_THAT(TextsOf("m_textDamage"), ElementsAre("200", "800"));
  EXPECT_EQ(Node("m_imgDamage").Get<Image>()->FillAmount(), 0.25f);
  EXPECT_FALSE(IsShown("BattleResultPlayerItem[0]/m_btnAddFriend"));
  EXPECT_TRUE(IsShown("BattleResultPlayerItem[1]/m_btnAddFriend"));
}

TEST_F(BattleResult, AChapterThatTheTablesLackCanStillBeLeft) {
  IBattleUI::ShowBattleResultUI(net::CSFinChapterRes{.Chapter = {999, 1}});
  Tap("BattleResultUI/m_btnClose");
  EXPECT_FALSE(IsShown("BattleResultUI"));
  // The missing row is reported, and nothing but that table may be complained about.
  EXPECT_THAT(TakeProblems(), testing::Each(testing::HasSubstr("ChapterConfig")));
}

class XiangYangResult : public HeadlessGame {};

TEST_F(XiangYangResult, ShowsTheRankInPlaceOfTheExperience) {
  // Put in before the game starts, so that the chapter shown below is found with this type.
  tables.PutJson<ResDef::ChapterConfig>(R"([{"ChapterID": 9, "Difficult": 1, "ChapterType": "CHAPTER_TYPE_XY"}])");
  StartGame();
  LogIn();
  for (const int rank : {0, 12}) {
    IBattleUI::ShowBattleResultUI(net::CSFinChapterRes{.Chapter = {9, 1}, .DefeatGlobal = rank});
    const BattleResultUI& window = *UISys::Mgr().GetWindow<BattleResultUI>();
    EXPECT_EQ(window.m_textTitle.text(), Text(TextDefine::ID_LABEL_XY_TITLE));
    EXPECT_FALSE(window.m_goExpNode.shown() || window.m_goDefeatNode.shown());
    // Rank 0 stands for having none and shows the other label. A real rank such as 12 is shown as
    // it is.
    EXPECT_EQ(window.m_textXYNoRank.shown(), rank == 0);
    EXPECT_EQ(window.m_textXYRank.shown() ? window.m_textXYRank.text() : "", rank == 0 ? "" : "12");
    IBattleUI::CloseBattleResultUI();
  }
}

}  // namespace
}  // namespace TzGame
