/*
 * Sends two broadcasts to the scrolling banner and steps through its frames, noting the text and
 * time whenever a pass begins. A bracket and a line break in a name must come out harmless to the
 * layout, and a placeholder without a parameter stays as written.
 */
#include "GameLogic/mainui/home/GameWorldTip.h"

#include "GameLogic/ui/UISys.h"
#include "GameProto/net/CSBroadcastNotifyRes.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {
namespace {

using Broadcasts = HeadlessGame;

TEST_F(Broadcasts, EachScrollsAcrossTwiceInOrderAndThenTheBannerCloses) {
  StartGame();
  Enter();
  server->Push(net::CSBroadcastNotifyRes{.FormatMsg = {.Params = {"<b>Ann\nBob"}}, .Msg = "{0} wins"});
  server->Push(net::CSBroadcastNotifyRes{.Msg = "{0}"});
  const Ref<GameWorldTip> banner = UISys::Mgr().GetWindow<GameWorldTip>();
  const float firstWay = banner->m_textTip->PreferredWidth() + 420;

  std::vector<std::string> passes;
  std::vector<double> startTimes;
  float lastX = -1;
  for (double time = 0; banner != nullptr && time < 30; time += 0.05) {
    const float x = banner->m_textTip.rect()->AnchoredPosition().x;
    // The text moves left, so a jump to the right marks a new pass.
    if (x > std::exchange(lastX, x)) {
      passes.push_back(banner->m_textTip.text());
      startTimes.push_back(time);
    }
    RunFrame(0.05);
  }
  ASSERT_THAT(passes, testing::ElementsAre("＜b>Ann Bob wins", "＜b>Ann Bob wins", "{0}", "{0}"));
  // Allows about two frames of 0.05 seconds.
  EXPECT_NEAR(startTimes[1], firstWay / 150, 0.11);
  EXPECT_TRUE(banner == nullptr);
}

}  // namespace
}  // namespace TzGame
