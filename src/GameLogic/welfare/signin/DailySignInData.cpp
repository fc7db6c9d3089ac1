/*
 * Judges the server's last sign-in data: whether the round has ended and whether a reward waits.
 */
#include "GameLogic/welfare/signin/DailySignInData.h"

#include <algorithm>

#include "GameLogic/app/TimeUtil.h"
#include "GameProto/net/SignInStateType.h"

namespace TzGame {
namespace {

bool HasReadyReward(const auto& rewards) {
  constexpr auto kReady = static_cast<uint8_t>(net::SignInStateType::SIGNIN_STATE_CAN);
  return std::ranges::any_of(rewards, [](const auto& reward) { return reward.State == kReady; });
}

}  // namespace

// Both conditions must hold, so the last day's reward can still be taken until the refresh time
// comes.
bool DailySignInData::IsSignInEnd() const {
  return std::cmp_greater_equal(m_data.SignDay, Days().size()) && m_data.RefreshTime <= TimeUtil::GetServerSeconds();
}

// An ended round offers nothing, even if a reward is still marked ready.
bool DailySignInData::IsCanSignIn(bool isDailyOnly) const {
  return !IsSignInEnd() && (HasReadyReward(Days()) || (!isDailyOnly && HasReadyReward(Totals())));
}

}  // namespace TzGame
