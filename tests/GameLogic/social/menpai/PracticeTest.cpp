// What a member learns in his sect: practice for cultivation, and martial arts by his office.
#include <gmock/gmock.h>

#include "GameLogic/cultivation/herostate/HeroSateData.h"
#include "GameLogic/cultivation/wuxue/PlayerWuXueData.h"
#include "GameLogic/role/CurrentRole.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using testing::ElementsAre;

struct Pupil : PlayedGame {
  // Puts the role into sect 1 by command, so there is no welcome window to wait for, and clears
  // the tips.
  void Join() {
    Play("gm finchapter 1; gm joinsect 1; restart; m_btnMenpai; wait 1");
    TakeTips();
  }
  uint32_t XiuWei() { return HeroSateData::Instance().Data().XiuWei; }
};

TEST_F(Pupil, APracticeTakesItsTimeAndAMasterDoublesIt) {
  Join();
  Play("gm addmoney 2 5000; gm addmoney 3 100; m_btnXiulian");
  const std::string yield = TextOf("m_textXiuLianVal");
  const uint32_t before = XiuWei();
  EXPECT_EQ(TextOf("m_textTimeLeft"), "2");
  const uint32_t gold = CurrentRole()->Gold();
  Tap("m_btnSelf");
  EXPECT_EQ(CurrentRole()->Gold(), gold - 1000);
  EXPECT_FALSE(IsShown("m_btnShiFu"));
  EXPECT_TRUE(IsShown("m_itemProgress"));
  // The yield is fixed when the practice begins: a level gained halfway changes neither the text
  // nor what is paid out after the restart.
  Play("gm setlevel 30; wait 1");
  EXPECT_EQ(TextOf("m_textXiuLianVal"), yield) << "the level at which it was begun counts";
  Play("restart; m_btnMenpai; wait 1; m_btnXiulian");
  Skip(61);
  Await("MenPaiXiuLianUI/m_btnGet");
  Tap("MenPaiXiuLianUI/m_btnGet");
  const uint32_t alone = XiuWei() - before;
  EXPECT_EQ(yield, "修为 +" + std::to_string(alone));

  // Down from 30, so that the lesson is reckoned from the same base as the first practice: alone
  // for the first and twice that for the master's make 3 * alone. It also uses the second of the
  // day's two practices.
  Play("gm setlevel 1; m_btnShiFu");
  EXPECT_EQ(TextOf("m_textNpcName"), "云鹤真人");
  Tap("m_btnTeach");
  EXPECT_EQ(TextOf("m_textTimeLeft"), "0");
  Skip(61);
  Await("MenPaiXiuLianUI/m_btnGet");
  Tap("MenPaiXiuLianUI/m_btnGet");
  EXPECT_EQ(XiuWei() - before, 3 * alone);
  TakeTips();
  Tap("m_btnSelf", "m_btnShiFu");
  EXPECT_THAT(TakeTips(), testing::Each("今日修炼的次数已用完"));
}

TEST_F(Pupil, AnArtIsTaughtFromItsOfficeOn) {
  Join();
  Tap("m_itemNpc1", "求艺");
  EXPECT_EQ(CountOf("MenPaiGongFaUIItem"), 3);
  Tap("MenPaiGongFaUIItem[1]/m_btnLearn");
  EXPECT_THAT(TakeTips(), ElementsAre("须任内门弟子，方可求教"));
  Tap("MenPaiGongFaUIItem[1]");
  EXPECT_EQ(TextOf("m_itemTips/m_textDesc"), "观云起云落，悟剑于无形，攻击提升5。");
  TapAt({375, 100});
  EXPECT_FALSE(IsShown("m_itemTips"));

  // The window stays open while the office rises, and the button that refused before must now
  // teach.
  Play("gm joinsect 1 2; wait 0.5");
  Tap("MenPaiGongFaUIItem[1]/m_btnLearn");
  EXPECT_TRUE(IsShown("MenPaiGongFaUIItem[1]/m_goLearned"));
  EXPECT_FALSE(IsShown("MenPaiGongFaUIItem[1]/m_btnLearn"));
  // A new login shows that the art was stored by the server and not merely marked in the window.
  Restart();
  EXPECT_TRUE(CurrentRole()->WuXueData().CheckIsActive(34301));
}

}  // namespace
}  // namespace TzGame
