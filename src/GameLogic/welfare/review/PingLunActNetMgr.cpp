/*
 * Keeps the config and the award time that the server pushes for the review reward, and has the
 * window refreshed after either. AskForReview opens the store's request and asks the server for
 * the reward five seconds later.
 */
#include "GameLogic/welfare/review/PingLunActNetMgr.h"

#include "GameBase/services/DQorLib.h"
#include "GameLogic/app/GameTimerMgr.h"
#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/events/IPingLunActUI.h"
#include "GameLogic/role/CurrentRole.h"

namespace TzGame {
namespace {

constexpr float kReviewSeconds = 5;

}  // namespace

void PingLunActNetMgr::Init() {
  OnPush<net::CSNotifyPingLunActCfg>([this](const auto& config) {
    m_state.config = config;
    IPingLunActUI::RefreshPingLunActUI();
  });
  OnPush<net::CSNotifyPingLunActData>([this](const auto& data) {
    // Only the time is replaced, so config and data may come in either order.
    m_state.awardTime = data.AwardTime;
    IPingLunActUI::RefreshPingLunActUI();
  });
}

bool PingLunActNetMgr::CheckPingLunActOpen() const {
  const Ref<PlayerData> role = CurrentRole();
  // Without a role the answer is no. A level equal to OpenLv is enough.
  return role && IsPingLunActOpen() && std::cmp_greater_equal(role->Level(), OpenLv());
}

void PingLunActNetMgr::AskForReview() {
  DQorLib::RequestStoreReivew();
  // Also when the window has been closed, but not for another role.
  GameTimerMgr::Instance().CreateOnceTimer("PingLunActNetMgr", kReviewSeconds,
                                           {CurrentRole().Get(), [] { AskForAwards(net::CSGetPingLunActAwardReq{}); }});
}

}  // namespace TzGame
