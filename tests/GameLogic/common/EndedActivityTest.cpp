// An activity that ends while its window is open.
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

TEST_F(PlayedVeteran, TheFireworksCallForNoMoreShotsAfterTheirEnd) {
  Play("m_btnFireworks");
  ASSERT_TRUE(IsShown("m_btnPlayOne/m_goRed"));
  Gm("endact 17");
  Wait(1.5);
  EXPECT_FALSE(IsShown("m_btnPlayOne/m_goRed"));
}

}  // namespace
}  // namespace TzGame
