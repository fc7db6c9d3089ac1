// The secret realm, played by taps against the stand-in server.
#include <gmock/gmock.h>

#include "GameLogic/modes/mijing/MiJingDataMgr.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::HasSubstr;

class MiJing : public PlayedVeteran {
 protected:
  void EnterAndGiveUp() {
    Tap("MiJingMainUI/m_btnFight");
    Await("BattleMainUI", 20);
    Wait(6);
    Tap("m_btnPause", "m_btnHomePage");
    Await("MiJingResultUI", 20);
  }
};

TEST_F(MiJing, ItCallsUntilSeenPaysEachFightAndShutsAfterTheThird) {
  EXPECT_TRUE(MiJingDataMgr::Instance().CanOperate());
  Tap("m_btnJiangHu", "m_itemJJC");
  EXPECT_FALSE(MiJingDataMgr::Instance().CanOperate());
  EXPECT_EQ(TextOf("MiJingMainUI/m_itemBest/m_textScore"), "5140");

  for (int left = 1; left >= 0; --left) {
    EnterAndGiveUp();
    EXPECT_TRUE(IsShown("MiJingResultUI/m_rectItemRoot") && !IsShown("m_goNoReward"));
    Tap("MiJingResultUI/m_btnClose");
    EXPECT_EQ(MiJingDataMgr::Instance().ChallengesLeft(), left);
    Tap("m_btnJiangHu", "m_itemJJC");
  }
  TakeTips();
  Tap("MiJingMainUI/m_btnFight");
  EXPECT_THAT(TakeTips(), Contains(HasSubstr("已用尽")));

  Skip(86400);
  Wait(1);
  EXPECT_EQ(MiJingDataMgr::Instance().ChallengesLeft(), 3);
  EXPECT_TRUE(MiJingDataMgr::Instance().CanOperate());
}

}  // namespace
}  // namespace TzGame
