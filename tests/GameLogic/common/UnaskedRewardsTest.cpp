// Rewards that the server tells of by itself.
#include "GameProto/net/CSGetDiamondDiyAwardRes.h"
#include "GameProto/net/CSNotifyCustomBagBuySuccAward.h"
#include "GameProto/net/CSNotifyLuckyGiftBuySuccAward.h"
#include "GameProto/net/CSNotifyXinChunGiftBuySuccAward.h"
#include "Support/GameLogic/SampleRewards.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

// Stands for a result other than 0, which is the one that means success.
constexpr int kRefusal = 1010;

struct UnaskedRewards : PlayedGame {
  // Pushes a message that nobody asked for and tells whether the reward window came up. The
  // message type needs a Result and a BootyAwardList. A window that did open is closed by a tap
  // near the corner, so that the next call can't mistake it for its own.
  template <class Message>
  bool AreShown(int result) {
    Act([result](StandIn::Player& player) {
      player.Push(Message{.Result = {.Ret = result}, .BootyAwardList = SampleAwards(1)});
    });
    Wait(1);
    const bool areShown = IsShown("GetRewardUI");
    if (areShown) TapAt({20, 20});
    return areShown;
  }
};

TEST_F(UnaskedRewards, AreShownUnlessTheirResultRefusesThem) {
  EXPECT_TRUE(AreShown<net::CSGetDiamondDiyAwardRes>(0));
  EXPECT_FALSE(AreShown<net::CSGetDiamondDiyAwardRes>(kRefusal));
  EXPECT_FALSE(AreShown<net::CSNotifyCustomBagBuySuccAward>(kRefusal));
  // The result of these two means nothing.
  EXPECT_TRUE(AreShown<net::CSNotifyLuckyGiftBuySuccAward>(kRefusal));
  EXPECT_TRUE(AreShown<net::CSNotifyXinChunGiftBuySuccAward>(kRefusal));
}

}  // namespace
}  // namespace TzGame
