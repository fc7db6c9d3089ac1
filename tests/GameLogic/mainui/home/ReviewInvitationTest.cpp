/*
 * Closes the level-up window under five combinations of platform, level and server reply, looks
 * each time for the invitation to rate, and at last accepts it and counts the call that reaches
 * the host.
 */
#include "Engine/Host/ScriptedHost.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/events/ILevelUpUI.h"
#include "GameProto/texts/MainUiTexts.h"
#include "Support/GameLogic/HeadlessGame.h"
#include "Support/startup/PlayedGame.h"
#include "standin/Server.h"

namespace TzGame {

TEST_F(PlayedGame, OnlyAnIPhoneAtTheReviewLevelThatHasNotRatedIsInvited) {
  struct ApplePlatform : FakePlatform {
    bool IsIosPlatform() override { return isIos; }
    bool isIos = true;
  };
  const auto platform = std::make_shared<ApplePlatform>();
  // Each of the first four rows breaks one condition of the last, and a reply without is_comment
  // does not count as 0. The inviting row must stay last, because the window it leaves open is the
  // one confirmed after the loop.
  const struct {
    bool isIos;
    int level;
    const char* reply;
    bool isInvited;
  } cases[] = {
      {true, 9, R"({"is_comment": 0})", false},  {false, 10, R"({"is_comment": 0})", false},
      {true, 10, R"({"is_comment": 1})", false}, {true, 10, R"({"other": 0})", false},
      {true, 10, R"({"is_comment": 0})", true},
  };
  Play("gm openfunc; restart");
  DPlatform::RegistImp(platform);
  for (const auto& [isIos, level, reply, isInvited] : cases) {
    platform->isIos = isIos;
    Server().Http().Route("/review",
                          [body = reply](const StandIn::HttpRequest&) { return StandIn::HttpResponse{body}; });
    Gm(Format("setlevel {0}", level));
    ILevelUpUI::ShowLevelUpUI(level - 1, level);
    Tap("m_btnClose");
    EXPECT_EQ(IsShown("ButtonTipTitleConfirmUI"), isInvited) << isIos << level << reply;
  }

  const auto store =
      ScriptedHost::Install()->Class("com.qorwin.platform.PlatformInterface")->AnswerObject("GetPlatformObj");
  store->Answer("RequestStoreReview");
  Tap(Tr(TextDefine::ID_LABEL_CONFIRM_REVIEW));
  EXPECT_EQ(store->CallsOf("RequestStoreReview").size(), 1u);
}

}  // namespace TzGame
