// A number that grows, and rewards that can be claimed once when it has reached their marks.
//
//   OnDeed(server, [](Player& player, const Deed& deed) {
//     if (deed.kind != Deed::kRecharged || !RoundOf(player, kActivity).isOpen) return;
//     ThisRound<Thresholds>(player, kActivity).progress += deed.amount;
//   });
//   ThisRound<Thresholds>(player, kActivity).Claim(player, tier.CumuMoneyNum);    // then grant the tier's rewards
#pragma once

#include "standin/play/Player.h"

namespace StandIn {

enum class ClaimState { Open, Ready, Taken };

struct Thresholds {
  ClaimState StateOf(int64_t mark) const;
  // Refuses unless it is ready.
  void Claim(const Player& player, int64_t mark);
  // Of those that were reached. `mark` is the field of a reward that says at how much it is due.
  RewardList Unclaimed(const auto& rewards, auto mark, auto list) const {
    RewardList unclaimed;
    for (const auto& reward : rewards) {
      if (StateOf(std::invoke(mark, reward)) == ClaimState::Ready) Rewards::Add(unclaimed, std::invoke(list, reward));
    }
    return unclaimed;
  }

  int64_t progress = 0;
  std::map<int64_t, uint32_t> claimTimes;  // by mark
  STORED(Thresholds, progress, claimTimes)
};

// Refuses with the reason why not.
void RequireReady(ClaimState state);

}  // namespace StandIn
