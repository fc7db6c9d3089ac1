// XiangYang, played by taps against the stand-in server.
#include "GameLogic/battle/flow/BattleRunData.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/level/stage/ChapterGroupInfo.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/modes/xiangyang/XiangYangProgress.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/XyRankBootyConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSFinChapterRes.h"
#include "QorProtoBase/Format.h"
#include "Support/startup/PlayedGame.h"
#include "Support/startup/play/StagePlay.h"
#include "standin/play/Dice.h"
#include "standin/play/Rewards.h"
#include "standin/services/level/ChapterProgress.h"
#include "standin/services/level/LevelEvents.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::HasSubstr;
using testing::Not;

// First half of the chapter key {102, 1}, under which the server keeps the progress and the result
// message names the chapter.
constexpr int kXiangYang = 102;
constexpr int kCityToken = 38400;

class XiangYang : public PlayedVeteran {
 protected:
  // Writes the best stage straight into the server's progress. The tests call it before their
  // first tap, so that the windows opened afterwards show it.
  void SetBest(int stage) {
    Act([stage](StandIn::Player& player) { StandIn::ProgressIn(player, {kXiangYang, 1}).MaxPassStage = stage; });
  }
  // Teaches skill 21 forty times and then 23 forty times. The round brackets matter:
  // std::vector(40, 21) is forty elements of 21, while braces would make a list of two. The short
  // wait lets the game run on before the fight continues.
  void Strengthen() {
    Act([](StandIn::Player& player) { StandIn::LevelEvents::Learn(player, std::vector(40, 21)); });
    Act([](StandIn::Player& player) { StandIn::LevelEvents::Learn(player, std::vector(40, 23)); });
    Wait(0.2);
  }
};

TEST_F(XiangYang, WhoHasHeldItBeforeBeginsHigherWithSkillsAndHisNewBestCounts) {
  SetBest(7);
  Tap("m_btnJiangHu", "m_itemXYC");
  EXPECT_EQ(TextOf("XiangYangMainUI/m_textMyTop"), "7");
  EXPECT_EQ(TextOf("m_textLeftCnt"), "3/3");
  Tap("m_btnFight");
  Await("XYQuickLearnSkillUI");
  // Five below the best of 7. The next test shows the same distance, where 21 held leads to a
  // start at 16.
  EXPECT_EQ(TextOf("XYQuickLearnSkillUI/m_textStart"), "第 2 关");
  const uint32_t diamonds = CurrentRole()->Diamond();
  Tap("XYQuickLearnSkillUI/m_btnRerandom", "XYQuickLearnSkillUI/m_btnRerandom");
  // The 30 diamonds are the price of both redraws together.
  EXPECT_EQ(CurrentRole()->Diamond(), diamonds - 30);
  Tap("XYQuickLearnSkillUI/m_btnStart");
  EXPECT_EQ(BattleSys::Instance().XYSkillList.size(), 2u);
  Strengthen();

  StagePlay::PassGate(*this);
  // One gate from the start leads to process 3. Winning there makes 3 the stage of this run, in
  // the result window as well as in DailyMaxStage, although the older best of 7 is higher.
  EXPECT_EQ(BattleSys::Instance().GetCurProcess(), 3);
  StagePlay::WinStage(*this);
  Await("XYRankChgInfoUI");
  Tap("m_btnPause", "PauseUI/m_btnHomePage");
  Await("BattleResultUI");
  EXPECT_EQ(TextOf("BattleResultUI/m_textStage"), "3");
  Tap("BattleResultUI/m_btnClose");
  // The numbers below must have outlived the client's session, so they are read after a restart.
  Restart();
  EXPECT_EQ(XiangYangProgress()->DailyMaxStage, 3);
  EXPECT_EQ(XiangYangProgress()->DailyBattleCount, 1);

  Tap("m_btnJiangHu", "m_itemXYC");
  EXPECT_EQ(TextOf("m_textLeftCnt"), "2/3");
  Tap("m_btnRank", "PlayerRankUI/m_btnClose", "m_btnAward");
  EXPECT_NE(TextOf("own/m_textRank"), "未上榜") << "the ranking window has emptied the lists";
  Tap("XiangYangAwardUI/m_btnClose");
  // No window is closed or opened again between the skip and the next check, so the count has to
  // refresh by itself.
  Skip(24 * 3600);
  EXPECT_EQ(TextOf("m_textLeftCnt"), "3/3") << "in the window that was left open over midnight";
  Restart();
  Tap("m_btnMail");
  EXPECT_THAT(TextsOf("MailItem/m_textContent"), Contains(HasSubstr("守城战功")));
}

TEST_F(XiangYang, WhoIsBeatenAtOnceHasHeldWhatHeSkippedAndBeginsLowerTheNextTime) {
  Tap("m_btnJiangHu", "m_itemXYC", "m_btnFight");
  Await("XYQuickLearnSkillUI");
  // SetBest is not called here, so the start follows from the progress the veteran already has.
  EXPECT_EQ(TextOf("XYQuickLearnSkillUI/m_textStart"), "第 21 关");
  Tap("XYQuickLearnSkillUI/m_btnStart");
  // He dies on the first stage he fights. The result still says 21, the stage he was allowed to
  // begin at, and the next run starts at 21 - 5 = 16.
  Play("gate; fight 3; die");
  Await("BattleResultUI", 15);
  EXPECT_EQ(TextOf("BattleResultUI/m_textStage"), "21");
  Tap("BattleResultUI/m_btnClose", "m_btnJiangHu", "m_itemXYC", "m_btnFight");
  Await("XYQuickLearnSkillUI");
  EXPECT_EQ(TextOf("XYQuickLearnSkillUI/m_textStart"), "第 16 关");
  // Leaving before any fight credits nothing, unlike the death above, which credited the skipped
  // stages.
  Tap("XYQuickLearnSkillUI/m_btnStart", "m_btnPause", "PauseUI/m_btnHomePage");
  Await("BattleResultUI");
  EXPECT_EQ(TextOf("BattleResultUI/m_textStage"), "0") << "without a fight";
}

TEST_F(XiangYang, HisFirstSkillsHealNobodyWhoHasYetToBeHurt) {
  Tap("m_btnJiangHu", "m_itemXYC", "m_btnFight");
  Await("XYQuickLearnSkillUI");
  // The draws vary, so a single list without the skill would prove little. The list offered before
  // the first redraw is not looked at.
  for (int draw = 0; draw < 5; ++draw) {
    Tap("XYQuickLearnSkillUI/m_btnRerandom");
    EXPECT_THAT(TextsOf("XYQuickLearnSkillUI/SkillItem/m_textName"), Not(Contains("回春诀")));
  }
}

TEST_F(XiangYang, HoldingEveryStageIsAVictoryAlsoTheSecondTime) {
  SetBest(40);
  // The result is shown without a fight. Stage 40 equals the best already stored, so it is no new
  // record, and IsFinChapter keeps its default: the victory has to follow from the stage.
  IBattleUI::ShowBattleResultUI(net::CSFinChapterRes{.Chapter = {kXiangYang, 1}, .Stage = 40});
  EXPECT_EQ(SpriteOf("BattleResultUI/m_imgEmblem"), "emblem_victory");
}

TEST_F(XiangYang, HeMayBeginAnewFromTheFirstStage) {
  SetBest(9);
  Tap("m_btnJiangHu", "m_itemXYC", "m_btnFight");
  Await("XYQuickLearnSkillUI");
  Tap("XYQuickLearnSkillUI/m_btnRestart", "ButtonTipTitleConfirmUI/Confirm");
  // Process 0 is the first stage. Both conditions are needed, because the number alone does not
  // tell that the level has finished loading and can be played.
  Await("the first stage", [] {
    return BattleSys::Instance().GetCurProcess() == 0 && LevelMgr::Instance().Status() == LevelStatus::StatusLoaded;
  });
  EXPECT_FALSE(IsShown("XYQuickLearnSkillUI"));
  StagePlay::WinStage(*this);
  StagePlay::PassGate(*this);
  EXPECT_EQ(BattleSys::Instance().GetCurProcess(), 1);
  // Fewer skills than he wears treasures.
  Tap("m_btnPause");
  EXPECT_EQ(CountOf("PauseUI/SkillItem"), std::ssize(BattleSys::Instance().GetRunData()->GetSkillList()));
  // Two empty lists would satisfy the comparison above as well.
  EXPECT_GT(CountOf("PauseUI/SkillItem"), 0);
}

TEST_F(XiangYang, TheBestPlaceShowsAllThatItPaysAtEachLevel) {
  // The first row of the table is taken for the best place and compared with row 0 of the window,
  // so the order of the table matters here.
  const auto& best = *Table<ResDef::XyRankBootyConfig>().All().begin();
  StandIn::Dice dice(1);
  for (const int level : {20, 40}) {
    Gm(Format("setlevel {0}", level));
    Tap("m_btnJiangHu", "m_itemXYC", "m_btnAward");
    // Rolled with the server's own reward code at the same level. Just the number of items is
    // compared, not which they are or how many of each.
    const auto paid = StandIn::Rewards::Roll(best.BootyID, level, dice).AwardItem;
    EXPECT_EQ(CountOf("RankBandRow[0]/m_itemReward"), std::ssize(paid)) << "at level " << level;
    // Both windows are closed so that the next round can begin again from m_btnJiangHu.
    Tap("XiangYangAwardUI/m_btnClose", "XiangYangMainUI/m_btnClose");
  }
}

TEST_F(XiangYang, MoreFightsCostATokenOrDiamondsUpToTheDaysLimit) {
  const uint32_t diamonds = CurrentRole()->Diamond();
  // Pays away all tokens but one: of 5 held, 4 would go. He must own at least one beforehand.
  Act([](StandIn::Player& player) { player.Pay(StandIn::Price::Goods(kCityToken, player.CountOf(kCityToken) - 1)); });
  Tap("m_btnJiangHu", "m_itemXYC");
  // The first purchase uses up the last token, the other two cost 80 and 120 diamonds. Three
  // bought fights on top of the daily three give 6/6.
  for (int i = 0; i < 3; ++i) Tap("m_btnBuyFightCnt", "ButtonTipTitleConfirmUI/Confirm");
  EXPECT_EQ(CurrentRole()->GetItemNum(kCityToken), 0u);
  EXPECT_EQ(CurrentRole()->Diamond(), diamonds - 80 - 120);
  EXPECT_EQ(TextOf("m_textLeftCnt"), "6/6");
  // Empties the tips of the purchases, so that the one found below can come only from the refused
  // fourth tap.
  TakeTips();
  Tap("m_btnBuyFightCnt");
  EXPECT_FALSE(TakeTips().empty());
}

}  // namespace
}  // namespace TzGame
