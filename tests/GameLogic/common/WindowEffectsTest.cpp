// The effects that decorate windows: a missing one shows nothing and is easily overlooked.
#include <gtest/gtest.h>

#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

TEST_F(PlayedVeteran, TheSunShinesInWindows) {
  for (const char* way : {"m_btnMail", "m_btnRank", "m_btnSignIn", "m_btnAchieve"}) {
    Tap(way);
    EXPECT_TRUE(IsShown("eff_Sunshine")) << way;
    Tap("m_btnClose");
  }
}

}  // namespace
}  // namespace TzGame
