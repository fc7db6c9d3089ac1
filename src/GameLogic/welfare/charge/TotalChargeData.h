// Rewards for so much recharged in all. A tier is known by its amount. The welfare centre and the festival each have
// one, on messages of their own.
#pragma once

#include <set>
#include <vector>

#include "GameLogic/common/activity/Claiming.h"

namespace net {
struct CSGetCumuChargeConfRes;
struct CSGetCumuChargeDataRes;
struct CSGetFestCumuChargeConfRes;
struct CSGetFestCumuChargeDataRes;
}  // namespace net

namespace TzGame {

struct ChargeTier {
  int amount = 0;
  net::CSBootyAwardList awards;
};

class TotalChargeData {
 public:
  explicit TotalChargeData(ResDef::ActivityType activity) : m_activity(activity) {}

  void Update(const net::CSGetCumuChargeConfRes& config);
  void Update(const net::CSGetCumuChargeDataRes& data);
  void Update(const net::CSGetFestCumuChargeConfRes& config);
  void Update(const net::CSGetFestCumuChargeDataRes& data);

  ResDef::ActivityType Activity() const { return m_activity; }
  // The lowest amount comes first.
  const std::vector<ChargeTier>& Tiers() const { return m_tiers; }
  int CurCumuMoneyNum() const { return m_sum; }
  ClaimState StateOf(int amount) const { return ClaimStateOf(m_sum >= amount, m_claimed.contains(amount)); }

  // For the red point.
  bool CheckIsCanGetChargeEntry() const;

 private:
  void KeepTiers(const auto& entries);
  void KeepProgress(int sum, const auto& claims);

  ResDef::ActivityType m_activity;
  std::vector<ChargeTier> m_tiers;
  std::set<int> m_claimed;
  int m_sum = 0;
};

}  // namespace TzGame
