// Rewards for so much spent of one currency or another. The welfare centre and the festival each have one, on messages
// of their own.
#pragma once

#include <map>
#include <vector>

#include "GameLogic/common/activity/Claiming.h"
#include "GameProto/ResDef/CurrencyType.h"

namespace net {
struct CSGetCumuConsumeConfRes;
struct CSGetCumuConsumeDataRes;
struct CSGetFestCumuConsumeConfRes;
struct CSGetFestCumuConsumeDataRes;
}  // namespace net

namespace TzGame {

struct SpendingGoal {
  ResDef::CurrencyType currency{};
  int amount = 0;

  bool operator==(const SpendingGoal&) const = default;
};

struct SpendingTier {
  int level = 0;  // its id
  SpendingGoal goal;
  net::CSBootyAwardList awards;
};

class SpendingData {
 public:
  explicit SpendingData(ResDef::ActivityType activity = {}) : m_activity(activity) {}

  void Update(const net::CSGetCumuConsumeConfRes& config);
  void Update(const net::CSGetCumuConsumeDataRes& data);
  void Update(const net::CSGetFestCumuConsumeConfRes& config);
  void Update(const net::CSGetFestCumuConsumeDataRes& data);

  ResDef::ActivityType Activity() const { return m_activity; }
  // In the server's order.
  const std::vector<SpendingTier>& Tiers() const { return m_tiers; }
  // When the activity ends, by the server's clock.
  int64_t CurCostActiveTime() const { return m_endTime; }
  int GetCostNumByCurrencyType(ResDef::CurrencyType currency) const;
  // A tier that has another goal since it was claimed can be claimed again.
  ClaimState StateOf(const SpendingTier& tier) const;

  // For the red point; it doesn't ask whether the activity runs.
  bool IsHavaDoneActive() const;

 private:
  void KeepTiers(int64_t endTime, const auto& entries);
  void KeepProgress(const auto& sums, const auto& claims);

  ResDef::ActivityType m_activity;
  std::vector<SpendingTier> m_tiers;
  int64_t m_endTime = 0;
  std::map<ResDef::CurrencyType, int> m_spent;
  std::map<int, SpendingGoal> m_claimed;  // by level
};

}  // namespace TzGame
