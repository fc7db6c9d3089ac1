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
  Tap("SummonFightUI/m_btnClose", "SummonUI/m_btnClose");

  Play("挑战; m_btnClickIcon m_btnClickIcon 九尾灵狐");
  const std::string chosen = TextOf("m_textHeadName");
  CutTheLine();
  EXPECT_EQ(TextOf("m_textHeadName"), chosen);
}

}  // namespace
}  // namespace TzGame
