/*
 * Tells whether the reward at a mark is still to come, ready or taken, and lets each mark be
 * claimed once.
 */
#include "standin/rules/Thresholds.h"

#include "standin/Refusal.h"

namespace StandIn {

void RequireReady(ClaimState state) {
  Require(state != ClaimState::Taken, "奖励已经领取过了");
  Require(state == ClaimState::Ready, "尚未达成领取条件");
}

ClaimState Thresholds::StateOf(int64_t mark) const {
  // Asked first, so a claimed mark stays taken whatever the progress is.
  if (claimTimes.contains(mark)) return ClaimState::Taken;
  return progress >= mark ? ClaimState::Ready : ClaimState::Open;
}

void Thresholds::Claim(const Player& player, int64_t mark) {
  RequireReady(StateOf(mark));
  claimTimes[mark] = player.Now();
}

}  // namespace StandIn
