/*
 * Tests that a pause stops the battle clock, and what the pause window lists and saves. A play
 * script brings a veteran into a fight, the window is opened, and the clock or the shown texts are
 * compared. Waiting moves the game on, so the order of the steps is part of each case.
 */
#include "Engine/Frame/Frame.h"
#include "GameLogic/app/save/SaveRecords.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/IBattleUI.h"
#include "Support/startup/PlayedGame.h"
#include "standin/services/level/LevelEvents.h"

namespace TzGame {
namespace {

class Pause : public PlayedVeteran {
 protected:
  void Open() { Tap("m_btnPause"); }
  // Returns how far the battle clock moves during one second of waiting: 0 in a pause, about 1 in
  // a fight.
  float SecondsFought() {
    const float before = BattleSys::Instance().GetBattleTime();
    Wait(1);
    return BattleSys::Instance().GetBattleTime() - before;
  }
};

TEST_F(Pause, StopsTheFightUntilHeGoesOnOrGivesUp) {
  Play("chapter 1; win; gate; win; gate");
  Open();
  EXPECT_EQ(SecondsFought(), 0);
  Tap("m_btnContinue");
  EXPECT_GT(SecondsFought(), 0.5);

  Open();
  Tap("m_btnHomePage");
  EXPECT_EQ(TextOf("BattleResultUI/m_textStage"), "2");
  Tap("BattleResultUI/m_btnClose");
  EXPECT_FALSE(BattleSys::Instance().IsInBattle());
}

TEST_F(Pause, AwaitsWhoLeavesTheProgram) {
  Play("chapter 1");
  Engine::Frame::NotifyPause(true);
  Wait(0.1);
  EXPECT_EQ(SecondsFought(), 0);
  Engine::Frame::NotifyPause(false);
  EXPECT_EQ(SecondsFought(), 0) << "he has to find the stick again";
  Tap("m_btnContinue");
  EXPECT_GT(SecondsFought(), 0.5);
}

TEST_F(Pause, ListsHisSkillsButNotTheFixedGiftsAndPrices) {
  Play("chapter 1; stage 2; win");
  Act([](StandIn::Player& player) { StandIn::LevelEvents::Learn(player, std::array{21, 28, 31, 1, 21}); });
  Wait(0.2);
  Open();
  // Five skills are learned and three are listed. The one learned twice appears twice, so repeats
  // are not merged. The fourth text is the continue button's label, found under the same node
  // name.
  EXPECT_THAT(TextsOf("PauseUI/m_textName"), testing::ElementsAre("力贯千钧", "双刃", "力贯千钧", "继续战斗"));
  EXPECT_FALSE(IsShown("m_itemFiveElemActivePage"));

  Play("hold 双刃; await SkillTipUI; release; wait 0.1");
  EXPECT_FALSE(IsShown("SkillTipUI"));
}

TEST_F(Pause, TheMusicsSwitchIsSaved) {
  Play("chapter 1; stage 2");
  Open();
  Tap("m_toggleMusic", "m_btnContinue");
  EXPECT_EQ(ClientSaveData::Instance().GetSaveData<SystemSaveData>().settingParams[SystemSaveData::kMusicOn], 0);
  Open();
  EXPECT_TRUE(IsShown("m_goOff"));
  EXPECT_FALSE(IsShown("m_goOn"));
}

TEST_F(Pause, HoldsTheCountdownToTheNextStageWhichEndsOnOne) {
  Play("chapter 1 3; m_btnStart");  // nothing more happens in hell's first stage
  IBattleUI::OnEnterStageLeftTime(10, /*isEnd=*/true);
  EXPECT_EQ(TextOf("m_textNumber"), "10");
  Wait(1.5);
  Open();
  Wait(3);
  // 10 less 1.5 leaves 8.5, shown rounded up as 9. Had the three paused seconds counted, 5.5 would
  // be left and the picture would be 6.
  EXPECT_EQ(SpriteOf("NextStageCountDownUI/m_imgIcon"), "zd_img_num_9");
  Play("m_btnContinue; wait 12");
  EXPECT_EQ(SpriteOf("NextStageCountDownUI/m_imgIcon"), "zd_img_num_1");
}

}  // namespace
}  // namespace TzGame
