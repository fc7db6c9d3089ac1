/*
 * Counts marked days, not calendar days: Mark raises dayCount at most once a day, and StateOf and
 * Claim measure a day number against that count.
 */
#include "standin/rules/DayTrack.h"

#include "GameProto/net/SignInStateType.h"
#include "standin/play/Clock.h"

namespace StandIn {

bool DayTrack::IsTodayMarked(const Player& player) const { return lastMarkedDay == DayOf(player.Now()); }

bool DayTrack::Mark(const Player& player, Gap gap) {
  if (IsTodayMarked(player)) return false;
  const int today = DayOf(player.Now());
  // A mark from yesterday carries the run on. With StartsOver an older one, say day 10 when today
  // is 12, clears the claims as well, so the count becomes 1 and day 1 can be claimed again.
  if (gap == Gap::StartsOver && lastMarkedDay != today - 1) *this = {};
  lastMarkedDay = today;
  ++dayCount;
  return true;
}

ClaimState DayTrack::StateOf(int day) const {
  if (claimedDays.contains(day)) return ClaimState::Taken;
  return day >= 1 && day <= dayCount ? ClaimState::Ready : ClaimState::Open;
}

void DayTrack::Claim(int day) {
  RequireReady(StateOf(day));
  claimedDays.insert(day);
}

uint8_t SignInStateOf(ClaimState state) {
  using enum net::SignInStateType;
  return static_cast<uint8_t>(state == ClaimState::Taken   ? SIGNIN_STATE_DONE
                              : state == ClaimState::Ready ? SIGNIN_STATE_CAN
                                                           : SIGNIN_STATE_CANNOT);
}

}  // namespace StandIn
