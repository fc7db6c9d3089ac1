/*
 * Works out the current day, the sums and the claim states of a charge round from the server's
 * settings and progress.
 */
#include "GameLogic/welfare/successive/SuccessiveDayChargeData.h"

#include <algorithm>

#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameProto/net/CSNotifyNewLianXuChargeActCfg.h"
#include "GameProto/net/LianXuChargeParam.h"

namespace TzGame {
void SuccessiveDayChargeData::Update(const net::CSNotifyNewLianXuChargeActCfg& config) {
  m_days.clear();
  for (const auto& entry : config.BootyCfgList) m_days.push_back({entry.Day, entry.BootyAwardList});
  std::ranges::stable_sort(m_days, {}, &RoundDay::day);
  // If no parameter carries the target, the earlier one stays.
  for (const auto& parameter : config.ParamCfgList) {
    if (parameter.FuncID == net::LianXuChargeParam::kTargetOfDay) m_target = parameter.FuncValue;
  }
}

// With three charged days this is day 3 if today's recharge already counts, otherwise day 4.
int SuccessiveDayChargeData::CurDay() const {
  if (!m_data) return 0;
  return m_data->IsCharge == 1 ? m_data->ChargeDays : m_data->ChargeDays + 1;
}

// A counted day shows exactly the target, even if more was recharged; the current day shows its
// real sum so far and later days show 0.
int SuccessiveDayChargeData::GetDayCharged(int day) const {
  if (!m_data) return 0;
  if (m_data->ChargeDays >= day) return static_cast<int>(m_target);
  return day == CurDay() ? m_data->ChargeRMB : 0;
}

ClaimState SuccessiveDayChargeData::StateOf(int day) const {
  if (!m_data) return ClaimState::Open;
  return ClaimStateOf(m_data->ChargeDays >= day, std::ranges::count(m_data->AwardList, day) > 0);
}

bool SuccessiveDayChargeData::CheckSuccessiveChargeDayRed() const {
  constexpr auto kActivity = ResDef::ActivityType::ACTIVITY_TYPE_NEW_LIANXU_CHARGE_ACT;
  return ActivityDataMgr::Instance().IsActivtyOpen(kActivity) &&
         std::ranges::any_of(m_days, [this](const RoundDay& day) { return StateOf(day.day) == ClaimState::Ready; });
}

}  // namespace TzGame
