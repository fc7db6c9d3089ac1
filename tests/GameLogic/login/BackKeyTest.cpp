// The back key of desktop builds.
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/ui/UISys.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {

TEST_F(PlayedGame, BackClosesTheWindowUnderATip) {
  Tap("m_btnMail");
  UISys::Mgr().ShowTipMsg("江湖路远");
  PressBack();
  EXPECT_EQ(TopWindow(), "GameMainUI");
}

TEST_F(PlayedGame, AFightWaitsWhileThePlayerIsAskedWhetherToLeaveTheGame) {
  Play("chapter 1; await NewLevelUpRandomSkillUI; wait 1.2; NewLvUpSkillItem; wait 4");
  EXPECT_FALSE(BattleSys::Instance().IsPause());
  PressBack();
  EXPECT_TRUE(BattleSys::Instance().IsPause());
  PressBack();
  EXPECT_FALSE(BattleSys::Instance().IsPause());
}

}  // namespace TzGame
