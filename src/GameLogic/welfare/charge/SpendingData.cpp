/*
 * Keeps the tiers, the sums spent and the claims, and derives each tier's state from them on
 * request. The welfare centre's messages and the festival's differ in type and list names but
 * share the fields read here, so both pass through the same two templates. Config and data replace
 * separate members and may come in either order.
 */
#include "GameLogic/welfare/charge/SpendingData.h"

#include <algorithm>

#include "GameProto/net/CumulativeChargeMessages.h"
#include "GameProto/net/FestivalChargeMessages.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

void SpendingData::KeepTiers(int64_t endTime, const auto& entries) {
  m_endTime = endTime;
  m_tiers.clear();
  for (const auto& entry : entries) {
    m_tiers.push_back({entry.CumuMoneyLevel, {entry.CumuMoneyType, entry.CumuMoneyNum}, entry.BootyAwardList});
  }
}

// Each message replaces all progress. A currency named twice keeps its last sum; nothing is added
// up.
void SpendingData::KeepProgress(const auto& sums, const auto& claims) {
  m_spent.clear();
  for (const auto& sum : sums) m_spent[sum.CumuMoneyType] = sum.CumuMoney;
  m_claimed.clear();
  for (const auto& claim : claims) m_claimed[claim.CumuMoneyLevel] = {claim.CumuMoneyType, claim.CumuMoney};
}

void SpendingData::Update(const net::CSGetCumuConsumeConfRes& config) {
  KeepTiers(config.EndTime, config.CumuConsumeActEntries);
}
void SpendingData::Update(const net::CSGetCumuConsumeDataRes& data) {
  KeepProgress(data.CumuConsumeMoneyRecord, data.CumuConsumeActAwardRecord);
}
void SpendingData::Update(const net::CSGetFestCumuConsumeConfRes& config) {
  KeepTiers(config.EndTime, config.FestCumuConsumeActEntries);
}
void SpendingData::Update(const net::CSGetFestCumuConsumeDataRes& data) {
  KeepProgress(data.FestCumuConsumeMoneyRecord, data.FestCumuConsumeActAwardRecord);
}

int SpendingData::GetCostNumByCurrencyType(ResDef::CurrencyType currency) const {
  return ValueOr(m_spent, currency, 0);
}

ClaimState SpendingData::StateOf(const SpendingTier& tier) const {
  const auto claim = m_claimed.find(tier.level);
  // The goal is compared too: a level 3 claimed at 100 and now set to 200 counts as unclaimed, and
  // is ready once 200 of its currency are spent.
  const bool isClaimed = claim != m_claimed.end() && claim->second == tier.goal;
  return ClaimStateOf(GetCostNumByCurrencyType(tier.goal.currency) >= tier.goal.amount, isClaimed);
}

bool SpendingData::IsHavaDoneActive() const {
  // Without tiers, as before the config comes, this is false.
  return std::ranges::any_of(m_tiers, [this](const auto& tier) { return StateOf(tier) == ClaimState::Ready; });
}

}  // namespace TzGame
