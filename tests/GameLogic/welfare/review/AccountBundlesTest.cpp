// The rewards for a review in the store and for binding the account.
#include <gmock/gmock.h>

#include "GameLogic/welfare/bind/BindAccountActNetMgr.h"
#include "GameLogic/welfare/review/PingLunActNetMgr.h"
#include "Support/startup/PlayedGame.h"
#include "Support/startup/SampleHost.h"

namespace TzGame {
namespace {

using AccountBundles = PlayedVeteran;

TEST_F(AccountBundles, AReviewIsRewardedAWhileLaterAlsoWithItsWindowClosed) {
  Tap("m_btnPingLun", "PingLunActUI/m_btnGo", "PingLunActUI/m_btnClose");
  EXPECT_TRUE(PingLunActNetMgr::Instance().CanGetAward());
  Await("the reward", [] { return !PingLunActNetMgr::Instance().CanGetAward(); });
  TapAt({20, 20});
  EXPECT_FALSE(IsShown("m_btnPingLun"));
}

TEST_F(AccountBundles, ABoundAccountIsRewardedOnce) {
  Tap("m_btnBindAccount", "BindAccountActUI/m_btnGo");
  EXPECT_FALSE(IsShown("BindAccountActUI/m_btnGet")) << "nobody has bound it";
  SampleHost::Install();
  Tap("BindAccountActUI/m_btnGo", "BindAccountActUI/m_btnGet");
  TapAt({20, 20});
  EXPECT_FALSE(IsShown("BindAccountActUI"));
  EXPECT_FALSE(IsShown("m_btnBindAccount"));
  Restart();
  EXPECT_TRUE(BindAccountActNetMgr::Instance().IsGetAwasrd());
}

TEST_F(AccountBundles, ForgetTheirRoleAtItsLogout) {
  PingLunActNetMgr::Instance().OnRoleLogout();
  BindAccountActNetMgr::Instance().OnRoleLogout();
  EXPECT_FALSE(PingLunActNetMgr::Instance().CheckPingLunActOpen() || BindAccountActNetMgr::Instance().IsBindActOpen());
}

}  // namespace
}  // namespace TzGame
