/*
 * Keeps the days of a login event and the claim state of each, from either of two pairs of
 * messages. Config messages replace the days, data messages replace the states; they are joined
 * only by the day's number, so they may come in either order. The server's states are turned into
 * claim states on arrival, and the red point reads those.
 */
#include "GameLogic/welfare/login/LoginDaysData.h"

#include <algorithm>

#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameProto/net/CSNotifyFestivalSignActCfg.h"
#include "GameProto/net/CSNotifyFestivalSignActData.h"
#include "GameProto/net/CSNotifyXinChunWeekCardCfg.h"
#include "GameProto/net/CSNotifyXinChunWeekCardData.h"
#include "GameProto/net/SignInStateType.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

void LoginDaysData::Update(const net::CSNotifyFestivalSignActCfg& config) {
  m_days.clear();
  for (const auto& entry : config.ConfigList) m_days.push_back({entry.Days, entry.Title, entry.BootyAwardList});
  // Sorted here because Days() hands the list out as it is; entries for the same day keep the
  // order they were sent in.
  std::ranges::stable_sort(m_days, {}, &LoginDay::day);
}

void LoginDaysData::Update(const net::CSNotifyXinChunWeekCardCfg& config) {
  m_days.clear();
  for (const auto& entry : config.ConfigList) m_days.push_back({.day = entry.Days, .awards = entry.BootyAwardList});
  std::ranges::stable_sort(m_days, {}, &LoginDay::day);
}

void LoginDaysData::KeepStates(const auto& entries) {
  using enum net::SignInStateType;
  // Each message counts as complete: a day that it leaves out falls back to Open in StateOf.
  m_states.clear();
  for (const auto& entry : entries) {
    const auto state = static_cast<net::SignInStateType>(entry.State);
    // The two flags are "can be claimed" and "is claimed"; any other state of the server sets
    // neither.
    m_states[entry.Days] = ClaimStateOf(state == SIGNIN_STATE_CAN, state == SIGNIN_STATE_DONE);
  }
}

void LoginDaysData::Update(const net::CSNotifyFestivalSignActData& data) { KeepStates(data.FestivalSignActGiftList); }
void LoginDaysData::Update(const net::CSNotifyXinChunWeekCardData& data) { KeepStates(data.XinChunWeekCardList); }

ClaimState LoginDaysData::StateOf(uint32_t day) const { return ValueOr(m_states, day, ClaimState::Open); }

bool LoginDaysData::IsNeedFestivalSignRed() const {
  // The states aren't cleared when the activity closes, so a Ready day alone is not enough.
  return ActivityDataMgr::Instance().IsActivtyOpen(m_activity) &&
         std::ranges::any_of(m_states, [](const auto& day) { return day.second == ClaimState::Ready; });
}

}  // namespace TzGame
