// The back key of desktop builds.
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/mainui/settings/PersonSettingUI.h"
#include "GameLogic/social/mail/MailUI.h"
#include "GameLogic/ui/UISys.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {

TEST_F(PlayedGame, BackClosesTheWindowUnderATip) {
  Tap("m_btnMail");
  // The tip lies above the mail window but is not what the key is meant for.
  UISys::Mgr().ShowTipMsg("江湖路远");
  PressBack();
  EXPECT_EQ(TopWindow(), "GameMainUI");
}

TEST_F(PlayedGame, AFightWaitsWhileThePlayerIsAskedWhetherToLeaveTheGame) {
  // Plays on past the choice of a skill, so that the pause seen later can only come from the
  // question.
  Play("chapter 1; await NewLevelUpRandomSkillUI; wait 1.2; NewLvUpSkillItem; wait 4");
  EXPECT_FALSE(BattleSys::Instance().IsPause());
  PressBack();
  EXPECT_TRUE(BattleSys::Instance().IsPause());
  // The second press closes the question, and the fight goes on.
  PressBack();
  EXPECT_FALSE(BattleSys::Instance().IsPause());
}

TEST_F(PlayedGame, BackClosesTheWindowThatHasComeToTheFrontAgain) {
  UISys::Mgr().ShowWindow<MailUI>();
  UISys::Mgr().ShowWindow<PersonSettingUI>();
  // Mail was opened first but shown last, so it is the one to close.
  UISys::Mgr().ShowWindow<MailUI>();
  Wait(1);
  PressBack();
  EXPECT_EQ(UISys::Mgr().GetWindow<MailUI>(), nullptr);
  EXPECT_EQ(TopWindow(), "PersonSettingUI");
}

}  // namespace TzGame
