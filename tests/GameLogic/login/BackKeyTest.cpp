// The back key of desktop builds.
#include "Engine/Frame/Input.h"
#include "Engine/Sound/SoundSource.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/mainui/settings/PersonSettingUI.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/social/mail/MailUI.h"
#include "GameLogic/ui/UISys.h"
#include "Support/startup/PlayedGame.h"
#include "standin/Server.h"

namespace TzGame {

TEST_F(PlayedGame, BackClosesTheWindowUnderATip) {
  Tap("m_btnMail");
  UISys::Mgr().ShowTipMsg("江湖路远");
  PressBack();
  EXPECT_EQ(TopWindow(), "GameMainUI");
}

TEST_F(PlayedGame, BackIsHeardLikeATapOnTheCloseButton) {
  const auto countClicks = [] {
    return std::ranges::count_if(
        AudioSys::Instance().GetAudioSourceRoot()->GetAllBelow<SoundSource>(),
        [](const SoundSource* source) { return source->IsPlaying() && Contains(source->group->path, "Button"); });
  };
  Tap("m_btnMail");
  Wait(1);
  EXPECT_EQ(countClicks(), 0);
  Engine::Input::ReportKeyDown(Engine::Key::Escape);
  Step(0.02);
  EXPECT_EQ(countClicks(), 1);
}

TEST_F(PlayedGame, AFightWaitsWhileThePlayerIsAskedWhetherToLeaveTheGame) {
  Play("chapter 1; await NewLevelUpRandomSkillUI; wait 1.2; NewLvUpSkillItem; wait 4");
  EXPECT_FALSE(BattleSys::Instance().IsPause());
  PressBack();
  EXPECT_TRUE(BattleSys::Instance().IsPause());
  PressBack();
  EXPECT_FALSE(BattleSys::Instance().IsPause());
}

TEST_F(PlayedGame, BackDoesNothingWhileAnAnswerIsAwaited) {
  Tap("m_btnMail");
  Server().Game().Faults() = {.delaySeconds = 0.3};
  Hold(PlaceOf("MailItem"));
  Release();
  PressBack();
  EXPECT_EQ(TopWindow(), "MailContentUI");
}

TEST_F(PlayedGame, BackClosesTheWindowThatHasComeToTheFrontAgain) {
  UISys::Mgr().ShowWindow<MailUI>();
  UISys::Mgr().ShowWindow<PersonSettingUI>();
  UISys::Mgr().ShowWindow<MailUI>();
  Wait(1);
  PressBack();
  EXPECT_EQ(UISys::Mgr().GetWindow<MailUI>(), nullptr);
  EXPECT_EQ(TopWindow(), "PersonSettingUI");
}

}  // namespace TzGame
