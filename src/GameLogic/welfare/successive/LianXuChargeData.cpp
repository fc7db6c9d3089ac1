/*
 * Keeps what the server tells of successive charges and works out the state of each reward from
 * it. Settings, charge records and claims arrive in separate messages, and each message replaces
 * its own part whole. Two flags tell an empty list from one that has not come yet. The state
 * queries combine the three parts at each call, so nothing derived has to be kept up to date.
 */
#include "GameLogic/welfare/successive/LianXuChargeData.h"

#include <algorithm>

#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameProto/net/ChargeGiftMessages.h"
#include "GameProto/net/FestivalChargeMessages.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

// Entries with tiers 60, 60, 300 give the tiers 60 and 300 but three days. The search before each
// insert keeps the server's order, which a set would lose.
void LianXuChargeData::KeepDays(const auto& entries) {
  m_tiers.clear();
  m_days.clear();
  for (const auto& entry : entries) {
    if (std::ranges::count(m_tiers, entry.Diamond) == 0) m_tiers.push_back(entry.Diamond);
    m_days.push_back({entry.Diamond, entry.DayIdx, entry.DangweiDesc, entry.BootyAwardList, entry.DaysBootyAwardList});
  }
}

void LianXuChargeData::KeepCharges(bool isNextDayOpen, const auto& records) {
  m_hasCharges = true;
  m_isNextDayOpen = isNextDayOpen;
  m_charges.clear();
  for (const auto& record : records) m_charges.push_back({record.Day, record.Diamond});
}

// The flag is set even for empty lists: "nothing claimed" lets rewards become ready, while "not
// told yet" holds daily ones back in IsReady.
void LianXuChargeData::KeepClaims(const auto& daily, const auto& total) {
  m_hasClaims = true;
  m_dailyClaims.clear();
  for (const auto& claim : daily) m_dailyClaims.insert({claim.Day, claim.Diamond});
  m_totalClaims.clear();
  for (const auto& claim : total) m_totalClaims.insert({claim.Day, claim.Diamond});
}

void LianXuChargeData::Update(const net::CSNotifyLianXuChargeActCfg& config) {
  KeepDays(config.LianXuChargeActCfgList);
}
void LianXuChargeData::Update(const net::CSNotifyLianXuChargeActData& data) {
  KeepCharges(data.IsOpenNextCharge != 0, data.DailyChargeRecordList);
}
void LianXuChargeData::Update(const net::CSNotifyLianXuChargeAwardData& data) {
  KeepClaims(data.DailyChargeAwardRecordList, data.TotalChargeAwardRecordList);
}
void LianXuChargeData::Update(const net::CSNotifyFestLianXuChargeCfg& config) { KeepDays(config.LianXuChargeCfgList); }
void LianXuChargeData::Update(const net::CSNotifyFestLianXuChargeData& data) {
  KeepCharges(data.IsOpenNextCharge != 0, data.DailyChargeRecordList);
}
void LianXuChargeData::Update(const net::CSNfFestLianXuChargeAwardData& data) {
  KeepClaims(data.DailyChargeAwardRecordList, data.TotalChargeAwardRecordList);
}

std::vector<ChargeDay> LianXuChargeData::DaysOf(int tier) const {
  std::vector<ChargeDay> days;
  std::ranges::copy_if(m_days, std::back_inserter(days), [tier](const ChargeDay& day) { return day.tier == tier; });
  return days;
}

// With three records, day 3 is 0 days ahead and open. Day 4 is 1 ahead and opens only when the
// server has opened the next day.
bool LianXuChargeData::IsOpenDay(int day) const {
  return m_hasCharges && ActivityDataMgr::Instance().IsActivtyOpen(m_activity) &&
         DaysAhead(day) < (m_isNextDayOpen ? 2 : 1);
}

// One recharge can reach several tiers: 300 on a day reaches both 60 and 300.
bool LianXuChargeData::IsReached(const ChargeDay& day) const {
  return std::ranges::any_of(
      m_charges, [&day](const ChargedDay& charged) { return charged.day == day.day && charged.amount >= day.tier; });
}

bool LianXuChargeData::IsReady(const ChargeDay& day) const {
  return m_hasClaims && IsReached(day) && !m_dailyClaims.contains({day.day, day.tier});
}

// The order of the tests matters. A past day that was reached but not claimed must be found Ready
// before the test for Missed. With three records, days 1 and 2 are over; when the next day is
// open, day 3 is over too.
ChargeDayState LianXuChargeData::StateOfDay(const ChargeDay& day) const {
  if (!IsOpenDay(day.day)) return ChargeDayState::Later;
  if (IsReady(day)) return ChargeDayState::Ready;
  const bool isOver = DaysAhead(day.day) < (m_isNextDayOpen ? 1 : 0);
  if (isOver && !m_dailyClaims.contains({day.day, day.tier})) return ChargeDayState::Missed;
  // Today also while the server has not told of the claims yet.
  return IsReached(day) ? ChargeDayState::Taken : ChargeDayState::Chargeable;
}

// The days need not follow each other. Amounts of 60, 0 and 300 give tier 60 two days and tier 300
// one, so a reward for two days is reached only at tier 60. The claim key takes the day first and
// then the tier; both are int, so a swap would compile unnoticed.
ClaimState LianXuChargeData::StateOfTotal(int tier, int days) const {
  return ClaimStateOf(m_hasCharges && CheckDaysByDiamond(tier) >= days, m_totalClaims.contains({days, tier}));
}

int LianXuChargeData::CheckDayHasChargeValue(int day) const {
  const auto* charged = FindIn(m_charges, &ChargedDay::day, day);
  return charged != nullptr ? charged->amount : 0;
}

int LianXuChargeData::CheckDaysByDiamond(int tier) const {
  return static_cast<int>(
      std::ranges::count_if(m_charges, [tier](const ChargedDay& charged) { return charged.amount >= tier; }));
}

// Does not ask whether the activity is open; LianXuChargePage::Fill joins that test to the result
// for its tabs.
bool LianXuChargeData::CheckCanAwardByDiamond(int tier) const {
  return std::ranges::any_of(m_days, [this, tier](const ChargeDay& day) {
    if (day.tier != tier) return false;
    if (!day.totalAwards.AwardItem.empty()) return StateOfTotal(tier, day.day) == ClaimState::Ready;
    return IsReady(day);
  });
}

bool LianXuChargeData::CheckLianXuRedNode() const {
  return std::ranges::any_of(m_tiers, [this](int tier) { return CheckCanAwardByDiamond(tier); });
}

}  // namespace TzGame
