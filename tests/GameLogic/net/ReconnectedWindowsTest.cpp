// Windows whose data the server repeats after a cut line.
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

struct ReconnectedWindows : PlayedVeteran {
  void CutTheLine() {
    Play("line cut; wait 3");
    TakeProblems();  // the line
  }
};

TEST_F(ReconnectedWindows, KeepWhatThePlayerHasBegun) {
  Play("m_btnEquip 召唤 UnitCell[1] m_btnFight SummonFightItem[2]");
  CutTheLine();
  EXPECT_TRUE(IsShown("SummonFightUI"));
}

}  // namespace
}  // namespace TzGame
