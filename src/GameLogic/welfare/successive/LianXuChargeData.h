// Rewards for recharging so much a day, in tiers that are known by their daily sums. A tier rewards single days and,
// in all, so many days on which its sum was reached. The welfare centre and the festival each have one, on messages of
// their own.
#pragma once

#include <set>
#include <vector>

#include "GameLogic/common/activity/Claiming.h"

namespace net {
struct CSNotifyLianXuChargeActCfg;
struct CSNotifyLianXuChargeActData;
struct CSNotifyLianXuChargeAwardData;
struct CSNotifyFestLianXuChargeCfg;
struct CSNotifyFestLianXuChargeData;
struct CSNfFestLianXuChargeAwardData;
}  // namespace net

namespace TzGame {

// Either list of rewards may be empty.
struct ChargeDay {
  int tier = 0;
  int day = 0;  // from 1
  std::string title;
  net::CSBootyAwardList dailyAwards;
  net::CSBootyAwardList totalAwards;  // for `day` days in all
};

enum class ChargeDayState { Ready, Chargeable, Later, Missed, Taken };

class LianXuChargeData {
 public:
  explicit LianXuChargeData(ResDef::ActivityType activity) : m_activity(activity) {}

  void Update(const net::CSNotifyLianXuChargeActCfg& config);
  void Update(const net::CSNotifyLianXuChargeActData& data);
  void Update(const net::CSNotifyLianXuChargeAwardData& data);
  void Update(const net::CSNotifyFestLianXuChargeCfg& config);
  void Update(const net::CSNotifyFestLianXuChargeData& data);
  void Update(const net::CSNfFestLianXuChargeAwardData& data);

  ResDef::ActivityType Activity() const { return m_activity; }
  // In the order in which the server first names them.
  const std::vector<int>& Tiers() const { return m_tiers; }
  std::vector<ChargeDay> DaysOf(int tier) const;

  ChargeDayState StateOfDay(const ChargeDay& day) const;
  ClaimState StateOfTotal(int tier, int days) const;
  // What was recharged on that day.
  int CheckDayHasChargeValue(int day) const;
  // On how many days the tier's sum was reached.
  int CheckDaysByDiamond(int tier) const;

  // For the red points. An entry with both kinds of rewards calls only for those of the sum of days.
  bool CheckCanAwardByDiamond(int tier) const;
  bool CheckLianXuRedNode() const;

 private:
  struct DayAndTier {
    int day = 0;
    int tier = 0;

    auto operator<=>(const DayAndTier&) const = default;
  };
  struct ChargedDay {
    int day = 0;
    int amount = 0;
  };

  void KeepDays(const auto& entries);
  void KeepCharges(bool isNextDayOpen, const auto& records);
  void KeepClaims(const auto& daily, const auto& total);
  // Counted from the last day that has a record.
  int DaysAhead(int day) const { return day - static_cast<int>(m_charges.size()); }
  bool IsOpenDay(int day) const;
  bool IsReached(const ChargeDay& day) const;
  bool IsReady(const ChargeDay& day) const;

  ResDef::ActivityType m_activity;
  std::vector<int> m_tiers;
  std::vector<ChargeDay> m_days;
  std::vector<ChargedDay> m_charges;  // one for each day so far
  bool m_isNextDayOpen = false;
  bool m_hasCharges = false;
  bool m_hasClaims = false;
  std::set<DayAndTier> m_dailyClaims;
  std::set<DayAndTier> m_totalClaims;
};

}  // namespace TzGame
