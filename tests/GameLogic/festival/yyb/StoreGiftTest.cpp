// The app store's gift, on its channel and on any other.
#include <gmock/gmock.h>

#include "Engine/Host/Application.h"
#include "GameLogic/festival/yyb/YYBActNetMgr.h"
#include "GameProto/net/AccountActivityMessages.h"
#include "Support/GameLogic/SampleRewards.h"
#include "Support/startup/PlayedGame.h"
#include "Support/startup/SampleHost.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using testing::EndsWith;

// The gift is first looked for without the sample host, where it is closed. The login asks for it,
// so the restart has to follow the install.
TEST_F(PlayedVeteran, TheStoresGiftWaitsForAVisitorsStayOnItsChannelAlone) {
  EXPECT_FALSE(YYBActNetMgr::Instance().IsYYBActOpen());
  EXPECT_FALSE(IsShown("m_btnStoreGift"));
  SampleHost::Install();
  Restart();

  std::string visited;
  // The opener writes to a local variable, so it is taken out again at the end of the test, while
  // that variable still lives.
  Engine::Application::SetUrlOpener([&visited](const std::string& url) { visited = url; });
  Tap("m_btnStoreGift", "YYBActUI/m_btnGo");
  EXPECT_THAT(visited, EndsWith("/pages/store.html"));
  Wait(5);
  EXPECT_FALSE(IsShown("YYBActUI/m_btnGet")) << "the visitor has not stayed long enough";
  // Five seconds are too few and eleven in all are enough.
  Wait(6);
  Tap("YYBActUI/m_btnGet");
  EXPECT_EQ(TopWindow(), "GetRewardUI");
  TapAt({375, 1250});
  Wait(0.2);
  EXPECT_TRUE(IsShown("YYBActUI/m_goTaken"));
  Restart();
  EXPECT_EQ(YYBActNetMgr::Instance().ActState(), net::StoreGiftState::Taken);
  Engine::Application::SetUrlOpener({});
}

TEST_F(PlayedGame, RewardsThatComeWithARefusalAreShown) {
  Act([](StandIn::Player& player) {
    // Ret is not zero, yet the answer carries booty, which must be shown all the same.
    player.Push(net::CSYYBPrivilegeOpRes{.Result = {.Ret = 1010}, .Booty = SampleAwards(1)});
  });
  Await("GetRewardUI");
}

}  // namespace
}  // namespace TzGame
