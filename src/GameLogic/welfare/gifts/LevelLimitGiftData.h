// Packs that are sold a limited number of times, for a currency or for nothing. The welfare centre and the festival
// each have some, on messages of their own.
#pragma once

#include <map>
#include <vector>

#include "GameLogic/common/activity/Gift.h"

namespace net {
struct CSNotifyLevelLimitGiftCfg;
struct CSNotifyLevelLimitGiftData;
struct CSNotifyFestLevelLimitGiftCfg;
struct CSNotifyFestLevelLimitGiftData;
}  // namespace net

namespace TzGame {

struct LimitedPack {
  uint32_t id = 0;
  std::string title;
  net::CSBootyAwardList awards;
  Cost cost;
  int limit = 0;
  uint32_t discount = 0;  // in tenths of the old price; 0 is none
};

class LevelLimitGiftData {
 public:
  explicit LevelLimitGiftData(ResDef::ActivityType activity) : m_activity(activity) {}

  void Update(const net::CSNotifyLevelLimitGiftCfg& config);
  void Update(const net::CSNotifyLevelLimitGiftData& data);
  void Update(const net::CSNotifyFestLevelLimitGiftCfg& config);
  void Update(const net::CSNotifyFestLevelLimitGiftData& data);

  // They are sorted by id.
  const std::vector<LimitedPack>& LevelLimitGiftCfgs() const { return m_packs; }
  int GetBuyCntByDangwei(uint32_t packId) const;
  // A free one is left. It doesn't ask whether the activity runs.
  bool IsNeedLevelLimitGiftRed() const;

  // The rows of its page.
  std::vector<Gift> Gifts(const Delegate<void(uint32_t packId)>& buy) const;

 private:
  void KeepPacks(const auto& entries);
  void KeepCounts(const auto& entries);

  ResDef::ActivityType m_activity;
  std::vector<LimitedPack> m_packs;
  std::map<uint32_t, int> m_bought;
};

}  // namespace TzGame
