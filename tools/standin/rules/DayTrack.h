// Counts the days on which something happened (a login, a recharge), and keeps which days' rewards were claimed.
//
//   if (RoundOf(player, kActivity).isOpen) ThisRound<DayTrack>(player, kActivity).Mark(player);    // in OnTick
//   ThisRound<DayTrack>(player, kActivity).Claim(request.SignDay);
#pragma once

#include "standin/rules/Thresholds.h"

namespace StandIn {

struct DayTrack {
  enum class Gap { IsSkipped, StartsOver };

  // Counts today, once; true when it had not been counted yet.
  bool Mark(const Player& player, Gap gap = Gap::IsSkipped);
  bool IsTodayMarked(const Player& player) const;
  // Days are numbered from 1.
  ClaimState StateOf(int day) const;
  // Refuses unless it is ready.
  void Claim(int day);

  int dayCount = 0;
  int lastMarkedDay = 0;
  std::set<int> claimedDays;
  STORED(DayTrack, dayCount, lastMarkedDay, claimedDays)
};

// A day's state as messages tell it: a net::SignInStateType.
uint8_t SignInStateOf(ClaimState state);

}  // namespace StandIn
