// The back key of desktop builds.
#include "GameLogic/ui/UISys.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {

TEST_F(PlayedGame, BackClosesTheWindowUnderATip) {
  Tap("m_btnMail");
  UISys::Mgr().ShowTipMsg("江湖路远");
  PressBack();
  EXPECT_EQ(TopWindow(), "GameMainUI");
}

}  // namespace TzGame
