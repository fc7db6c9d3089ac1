#include "GameLogic/ui/loading/LevelTransitionUI.h"
#include "GameLogic/ui/loading/LoadingUI.h"
#include "GameLogic/ui/waiting/WaitOtherUI.h"
#include "GameLogic/ui/waiting/WaitingUI.h"
#include "WindowFixture.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

using Waiting = WindowFixture;

TEST_F(Waiting, BlocksAtOnceAndShowsItselfAfterASecondEvenInAPause) {
  const ObjectHandle below(Ground().FindChild("cover"));
  below.click(Noting("tapped"));
  Clock::SetScale(0);
  ICommUI::ShowWaitUITip(5, "连接中");
  RunFor(0.9);
  EXPECT_THAT(Tap(*below.object()), testing::HasSubstr("covered"));
  EXPECT_THAT(TextsBelow(Open<WaitingUI>()->rootObject()), IsEmpty());
  RunFor(0.2);
  EXPECT_THAT(TextsBelow(Open<WaitingUI>()->rootObject()), ElementsAre("连接中"));
  ICommUI::ShowWaitUI(6);
  EXPECT_THAT(TextsBelow(Open<WaitingUI>()->rootObject()), ElementsAre("少侠请稍候……"));
}

TEST_F(Waiting, OnlyTheNewestWaitEndsIt) {
  ICommUI::ShowWaitUI(5);
  ICommUI::ShowWaitUI(6);
  ICommUI::FinWaitUI(5);
  EXPECT_TRUE(Open<WaitingUI>());
  ICommUI::FinWaitUI(6);
  ICommUI::FinWaitUI(6);
  EXPECT_FALSE(Open<WaitingUI>());
}

TEST_F(Waiting, TimesOutTenSecondsAfterTheFirstWaitExceptForARelayBattle) {
  ICommUI::ShowWaitUI(5);
  RunFor(6);
  ICommUI::ShowWaitUI(6);
  RunFor(3.9);
  EXPECT_TRUE(Open<WaitingUI>());
  RunFor(0.2);
  EXPECT_FALSE(Open<WaitingUI>());

  ICommUI::ShowWaitUI(WaitIds::kRelayBattle);
  RunFor(11);
  EXPECT_TRUE(Open<WaitingUI>());
  ICommUI::FinWaitUI(WaitIds::kAny);
  EXPECT_FALSE(Open<WaitingUI>());
}

TEST_F(Waiting, TheDotsForOtherPlayersGoRound) {
  const WaitOtherUI* window = UISys::Mgr().ShowWindow<WaitOtherUI>();
  for (const std::string dots : {".", "..", "...", "", "."}) {
    EXPECT_EQ(window->m_text.text(), "等待其他侠士" + dots);
    RunFor(0.52);
  }
}

using Loading = WindowFixture;

TEST_F(Loading, StartsTheLatestWorkOnceAndNeverInTheSameFrame) {
  Clock::SetScale(0);
  ICommUI::ShowLoadingUI(Noting("first"));
  RunFor(0.15);
  ICommUI::ShowLoadingUI(Noting("second"));
  EXPECT_THAT(calls, IsEmpty());
  RunFor(1);
  EXPECT_THAT(calls, ElementsAre("second"));

  ICommUI::OnLoadFinish();
  EXPECT_TRUE(LoadingUI::HasInstance());
  RunFor(0.15);
  EXPECT_FALSE(LoadingUI::HasInstance());
}

TEST_F(Loading, TheWorkMayAskForAFurtherStep) {
  ICommUI::ShowLoadingUI([this] { ICommUI::ShowLoadingUI(Noting("further")); });
  RunFor(0.5);
  EXPECT_THAT(calls, ElementsAre("further"));
}

TEST_F(Loading, WorkOfAScreenThatWasClosedNeverStarts) {
  ICommUI::ShowLoadingUI(Noting("load"));
  ICommUI::CloseLoadingUI();
  RunFor(1);
  EXPECT_THAT(calls, IsEmpty());
}

TEST_F(Loading, TheFadeLoadsWhenCoveredAndLeavesMoreSlowly) {
  ICommUI::ShowFadeUI(Noting("load"));
  RunFor(0.2);
  EXPECT_NEAR(Open<LevelTransitionUI>()->m_imgBg->GetColor().a, 0.5, 0.05);
  EXPECT_THAT(calls, IsEmpty());

  ICommUI::OnLevelLoaded();
  RunFor(0.55);
  EXPECT_THAT(calls, ElementsAre("load")) << "the fade-in runs to its end";
  EXPECT_LT(Open<LevelTransitionUI>()->m_imgBg->GetColor().a, 0.1);
  RunFor(0.1);
  EXPECT_FALSE(Open<LevelTransitionUI>());
}

TEST_F(Loading, TheFadeLeavesWhileAWindowStopsTheGame) {
  ICommUI::ShowFadeUI(Noting("load"));
  RunFor(0.5);
  Engine::Clock::SetScale(0);
  ICommUI::OnLevelLoaded();
  RunFor(0.7);
  EXPECT_FALSE(Open<LevelTransitionUI>());
}

}  // namespace
}  // namespace TzGame
