// Words that players collect, and what they bring. The welfare centre and two festivals have one each, on messages of
// their own.
#pragma once

#include <map>
#include <vector>

#include "GameLogic/common/activity/Claiming.h"

namespace net {
struct CSNotifyFestivalExchangeCfg;
struct CSNotifyFestivalExchangeData;
struct CSNotifyFestivalJiziCfg;
struct CSNotifyFestivalJiziData;
struct CSNotifyXinChunJiziCfg;
struct CSNotifyXinChunJiziData;
}  // namespace net

namespace TzGame {

struct ExchangeNeed {
  uint32_t itemId = 0;
  uint32_t count = 0;
};

struct ExchangeTier {
  // The role holds all of them.
  bool IsMet() const;

  uint32_t id = 0;
  std::vector<ExchangeNeed> needs;
  net::CSBootyAwardList awards;
  uint32_t limit = 0;
};

class WordExchangeData {
 public:
  explicit WordExchangeData(ResDef::ActivityType activity) : m_activity(activity) {}

  void Update(const net::CSNotifyFestivalExchangeCfg& config);
  void Update(const net::CSNotifyFestivalExchangeData& data);
  void Update(const net::CSNotifyFestivalJiziCfg& config);
  void Update(const net::CSNotifyFestivalJiziData& data);
  void Update(const net::CSNotifyXinChunJiziCfg& config);
  void Update(const net::CSNotifyXinChunJiziData& data);

  // They are sorted by id.
  const std::vector<ExchangeTier>& Tiers() const { return m_tiers; }
  ResDef::ActivityType Activity() const { return m_activity; }
  uint32_t GetGiftExchangeCountByDangwei(uint32_t tierId) const;
  // The sprite of the page's banner, where the server names one.
  const std::string& FestivalExchangeImageName() const { return m_bannerName; }

  // For the red point. A tier that asks for nothing does not raise it.
  bool CheckCanGetFestivalExchange() const;

 private:
  void KeepTiers(const auto& entries);
  void KeepCounts(const auto& entries);

  ResDef::ActivityType m_activity;
  std::vector<ExchangeTier> m_tiers;
  std::string m_bannerName;
  std::map<uint32_t, uint32_t> m_counts;
};

}  // namespace TzGame
