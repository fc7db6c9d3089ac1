/*
 * Plays the custom boss mode through its windows: buffs, a fight, leaving the program, the ticker,
 * the records and the awards. The fixture opens the mode's window first, so the tests begin there.
 * They compare shown texts with what CustomBossDataMgr and BattleSys hold, and one test pushes
 * server messages that nobody asked for.
 */
#include "Engine/Frame/Frame.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/modes/customboss/CustomBossDataMgr.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using testing::ElementsAre;

class CustomBossPlay : public PlayedVeteran {
 protected:
  void SetUp() override {
    PlayedVeteran::SetUp();
    Tap("m_btnCustomBoss");
  }
};

TEST_F(CustomBossPlay, BuffsAddToTheHardnessAndEachBossKeepsHisOwn) {
  EXPECT_EQ(TextOf("m_textNandu"), "40");
  EXPECT_THAT(TextOf("m_itemTime/m_textTime"), testing::StartsWith("剩余时间 "));
  // Two buffs add 25 to the hardness, which goes from 40 to 65.
  Tap("BossBuffItem[0]", "BossBuffItem[2]");
  EXPECT_EQ(TextOf("CustomBossMainUI/m_textSelectNum"), "2/6");
  EXPECT_EQ(TextOf("m_textNandu"), "65");
  EXPECT_EQ(TextOf("m_textFitFight"), "11700");
  // All eight are chosen for the next boss; the first must still have his two of six afterwards.
  Tap("m_btnRignt", "m_btnAll");
  EXPECT_EQ(TextOf("CustomBossMainUI/m_textSelectNum"), "8/8");
  Tap("m_btnAll", "m_btnLeft");
  EXPECT_EQ(TextOf("CustomBossMainUI/m_textSelectNum"), "2/6");
  // Drops earlier tips, so that the list below holds just the one from the tap at the first boss.
  TakeTips();
  Tap("m_btnLeft");
  EXPECT_THAT(TakeTips(), ElementsAre("前面已没有更弱的首领了"));
}

TEST_F(CustomBossPlay, AVictoryIsRecordedAndTheChoiceOutlastsARestart) {
  // The restart falls between the win and the result, so btnOK has to bring the fight back before
  // it can be recorded.
  Play(
      "BossBuffItem[0] m_btnRignt BossBuffItem[0] m_btnFight; gate; win; restart; btnOK; gate;"
      " await CustomBossResultUI");
  EXPECT_EQ(TextOf("m_textCurrent"), "140");
  EXPECT_TRUE(IsShown("m_goWin"));
  Play("CustomBossResultUI/m_btnClose; await CustomBossMainUI; m_btnMoreInfo");
  EXPECT_EQ(TextOf("CustomBossHistoryUIItem[0]/m_textContent"), "独孤行击败了血月狐后（11级）");

  Restart();
  Tap("m_btnCustomBoss");
  EXPECT_EQ(TextOf("m_textBoss"), "血月狐后 Lv.11");
  // The second boss is still the chosen one, but the buff tapped for him is gone.
  EXPECT_EQ(TextOf("CustomBossMainUI/m_textSelectNum"), "0/8");
}

TEST_F(CustomBossPlay, AFightThatHasNoPauseAwaitsWhoLeavesTheProgram) {
  Play("m_btnFight; gate");
  // Lets one second pass and returns how far the battle clock moved in it.
  const auto secondsFought = [this] {
    const float before = BattleSys::Instance().GetBattleTime();
    Wait(1);
    return BattleSys::Instance().GetBattleTime() - before;
  };
  Engine::Frame::NotifyPause(true);
  // Gives the pause a moment to take hold, as the next check wants exactly zero.
  Wait(0.1);
  EXPECT_EQ(secondsFought(), 0);
  Engine::Frame::NotifyPause(false);
  EXPECT_FALSE(IsShown("PauseUI"));
  EXPECT_GT(secondsFought(), 0.5);
}

TEST_F(CustomBossPlay, TheTickerTellsOneVictoryAfterTheOther) {
  const auto& history = CustomBossDataMgr::Instance().GetBossBattleHistory();
  Await("the first line", [&] { return TextOf("m_textTip").starts_with(history[0].RoleName); });
  Await("the second", [&] { return TextOf("m_textTip").starts_with(history[1].RoleName); });
}

TEST_F(CustomBossPlay, TheRecordsAlsoComeUnasked) {
  Act([](StandIn::Player& player) {
    player.Push(net::CSGetCustomBossRecordRes{.RecordList = {{.BossID = 1, .RoleName = "程灵素"}}});
    // The second push carries an error and no list; it must not empty what the first has brought.
    player.Push(net::CSGetCustomBossRecordRes{.Result = {.Ret = 1010}});
  });
  const auto& history = CustomBossDataMgr::Instance().GetBossBattleHistory();
  Await("the new list", [&] { return history.size() == 1 && history[0].RoleName == "程灵素"; });
  Wait(1);
  EXPECT_EQ(history.size(), 1) << "a refusal has no list";
}

TEST_F(CustomBossPlay, ReachedAwardsAreTakenOneByOneOrAllAtOnce) {
  Tap("m_btnAward", "ClaimRow[2]/m_btnGet");
  Tap("GetRewardUI/ModalSprite");
  // One row is taken and others still wait, so the button for all of them has work left.
  EXPECT_TRUE(CustomBossDataMgr::Instance().IsCanGetAll());
  Tap("m_btnQuickGet", "GetRewardUI/ModalSprite");
  EXPECT_FALSE(CustomBossDataMgr::Instance().IsCanGetAll());
}

}  // namespace
}  // namespace TzGame
