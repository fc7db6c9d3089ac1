/*
 * Keeps the reward tiers and the progress towards them, which come in separate messages. Both
 * pairs of messages go through the same two helpers, and each message replaces its own half and
 * leaves the other alone.
 */
#include "GameLogic/welfare/charge/TotalChargeData.h"

#include <algorithm>

#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameProto/net/CumulativeChargeMessages.h"
#include "GameProto/net/FestivalChargeMessages.h"

namespace TzGame {

void TotalChargeData::KeepTiers(const auto& entries) {
  m_tiers.clear();
  for (const auto& entry : entries) m_tiers.push_back({entry.CumuMoneyNum, entry.BootyAwardList});
  // Tiers() promises the lowest amount first: 500, 100, 300 become 100, 300, 500. Equal amounts
  // keep the server's order.
  std::ranges::stable_sort(m_tiers, {}, &ChargeTier::amount);
}

void TotalChargeData::KeepProgress(int sum, const auto& claims) {
  m_sum = sum;
  m_claimed.clear();
  for (const auto& claim : claims) m_claimed.insert(claim.CumuMoney);
}

void TotalChargeData::Update(const net::CSGetCumuChargeConfRes& config) { KeepTiers(config.CumuChargeActEntries); }
void TotalChargeData::Update(const net::CSGetCumuChargeDataRes& data) {
  KeepProgress(data.CumuMoneyNum, data.CumuChargeActAwardRecord);
}
void TotalChargeData::Update(const net::CSGetFestCumuChargeConfRes& config) {
  KeepTiers(config.FestCumuChargeActEntries);
}
void TotalChargeData::Update(const net::CSGetFestCumuChargeDataRes& data) {
  KeepProgress(data.CumuMoneyNum, data.FestCumuChargeActAwardRecord);
}

// With a sum of 300 and tiers of 100, 300 and 500, the first two are reached; a claim on 100
// leaves 300.
bool TotalChargeData::CheckIsCanGetChargeEntry() const {
  return ActivityDataMgr::Instance().IsActivtyOpen(m_activity) &&
         std::ranges::any_of(m_tiers, [this](const auto& tier) { return StateOf(tier.amount) == ClaimState::Ready; });
}

}  // namespace TzGame
