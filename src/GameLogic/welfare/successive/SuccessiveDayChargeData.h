// Rounds of days: each day on which the round's sum is recharged counts, and so many days bring a reward.
#pragma once

#include <optional>
#include <vector>

#include "GameLogic/common/activity/Claiming.h"
#include "GameProto/net/CSNotifyNewLianXuChargeActData.h"

namespace net {
struct CSNotifyNewLianXuChargeActCfg;
}

namespace TzGame {

struct RoundDay {
  int day = 0;
  net::CSBootyAwardList awards;
};

class SuccessiveDayChargeData {
 public:
  void Update(const net::CSNotifyNewLianXuChargeActCfg& config);
  void Update(const net::CSNotifyNewLianXuChargeActData& data) { m_data = data; }

  // In their order.
  const std::vector<RoundDay>& Days() const { return m_days; }
  uint32_t CurRoundDayChargeTarget() const { return m_target; }
  // False until the server has told of the round; the queries below are then 0.
  bool HasRound() const { return m_data.has_value(); }
  // When the next round begins, by the server's clock.
  uint32_t NewLianXuChargeNextRoundTime() const { return m_data ? m_data->NextRoundTime : 0; }
  int NewLianXuChargedDays() const { return m_data ? m_data->ChargeDays : 0; }

  // The day of the round that today's recharges count for.
  int CurDay() const;
  bool IsTodayReached() const { return NewLianXuChargedDays() >= CurDay(); }
  int GetDayCharged(int day) const;
  ClaimState StateOf(int day) const;

  bool CheckSuccessiveChargeDayRed() const;

 private:
  std::vector<RoundDay> m_days;
  uint32_t m_target = 0;
  std::optional<net::CSNotifyNewLianXuChargeActData> m_data;
};

}  // namespace TzGame
