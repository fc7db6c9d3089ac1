/*
 * Tests the reward for sharing, first by playing through the window with a sample host, then by
 * handing reports straight to the SDK callback.
 */
#include "GameBase/services/SDKCallback.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/social/invite/FBActNetMgr.h"
#include "GameLogic/social/invite/FBActUI.h"
#include "GameLogic/ui/UISys.h"
#include "Support/startup/PlayedGame.h"
#include "Support/startup/SampleHost.h"

namespace TzGame {
namespace {

using net::FBActStatus;
using testing::ElementsAre;
using testing::HasSubstr;

using Sharing = PlayedGame;

// The reward of 50 diamonds is paid once and the red note goes out. After the restart a second
// collection is requested directly, past the window, and the server refuses it.
TEST_F(Sharing, IsDoneOnceAndPaidOnce) {
  const uint32_t diamonds = CurrentRole()->Diamond();
  EXPECT_TRUE(FBActNetMgr::Instance().HaveRedNode());
  UISys::Mgr().ShowWindow<FBActUI>();
  SampleHost::Install();
  Tap("ClaimRow/m_btnGo", "ClaimRow/m_btnGet");
  EXPECT_EQ(TopWindow(), "GetRewardUI");
  EXPECT_EQ(CurrentRole()->Diamond(), diamonds + 50);
  EXPECT_FALSE(FBActNetMgr::Instance().HaveRedNode());
  Restart();
  FBActNetMgr::Instance().ReqFBActStatus(net::FBActType::Share, net::FBActOp::Collect);
  Wait(0.5);
  EXPECT_THAT(TakeTips(), ElementsAre("奖励已经领过了"));
}

TEST_F(Sharing, AnOddReportIsToldAndChangesNothingElse) {
  // Only the thumb-up part has a status, so the last entry changes and the first stays unfinished.
  // A type that is no number and a text that is no JSON are each reported as one problem.
  SDKCallback::OnFBShareAndThumbUp(R"({"ShareType": "1", "ThumbUpType": "2", "ThumbUpStatus": 2})");
  EXPECT_EQ(FBActNetMgr::Instance().GetFBActBeanList().back().Status, FBActStatus::HaveCollected);
  EXPECT_EQ(FBActNetMgr::Instance().GetFBActBeanList().front().Status, FBActStatus::UnFinished);
  SDKCallback::OnFBShareAndThumbUp(R"({"ShareType": "one", "ShareStatus": 2})");
  SDKCallback::OnFBShareAndThumbUp("oops");
  EXPECT_THAT(TakeProblems(), ElementsAre(HasSubstr("ShareType"), HasSubstr("oops")));
  EXPECT_TRUE(FBActNetMgr::Instance().HaveRedNode());
}

}  // namespace
}  // namespace TzGame
