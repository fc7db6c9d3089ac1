#include "GameLogic/welfare/words/WordExchangeData.h"

#include <algorithm>

#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/net/CSNotifyFestivalExchangeCfg.h"
#include "GameProto/net/CSNotifyFestivalExchangeData.h"

namespace TzGame {

bool ExchangeTier::IsMet() const {
  return std::ranges::all_of(needs, [](const ExchangeNeed& need) {
    return need.count == 0 || (CurrentRole() && CurrentRole()->GetItemNum(need.itemId) >= need.count);
  });
}

void WordExchangeData::Update(const net::CSNotifyFestivalExchangeCfg& config) {
  m_bannerName = config.Name;
  m_tiers.clear();
  for (const auto& entry : config.ConfigList) {
    ExchangeTier tier = {.id = entry.DangWei, .awards = entry.BootyAwardList, .limit = entry.ExchangeCnt};
    for (const auto& need : entry.ConsumeList) tier.needs.push_back({need.ItemID, need.ItemCnt});
    m_tiers.push_back(std::move(tier));
  }
  std::ranges::stable_sort(m_tiers, {}, &ExchangeTier::id);
}

void WordExchangeData::Update(const net::CSNotifyFestivalExchangeData& data) {
  m_counts.clear();
  for (const auto& entry : data.GiftList) m_counts[entry.DangWei] = entry.ExchangeCnt;
}

uint32_t WordExchangeData::GetGiftExchangeCountByDangwei(uint32_t tierId) const {
  const auto count = m_counts.find(tierId);
  return count != m_counts.end() ? count->second : 0;
}

bool WordExchangeData::CheckCanGetFestivalExchange() const {
  if (!ActivityDataMgr::Instance().IsActivtyOpen(m_activity) || !CurrentRole()) return false;
  return std::ranges::any_of(m_tiers, [this](const ExchangeTier& tier) {
    const bool asksForAny = std::ranges::any_of(tier.needs, [](const ExchangeNeed& need) { return need.count > 0; });
    return asksForAny && GetGiftExchangeCountByDangwei(tier.id) < tier.limit && tier.IsMet();
  });
}

}  // namespace TzGame
