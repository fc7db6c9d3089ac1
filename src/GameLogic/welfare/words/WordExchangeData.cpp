/*
 * Keeps the tiers of an exchange and how often each was used, from three pairs of messages of like
 * shape. A config replaces the tiers and a data message the counts; the two are matched by tier id
 * only when asked, so they may come in either order.
 */
#include "GameLogic/welfare/words/WordExchangeData.h"

#include <algorithm>

#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/net/FestivalSignInMessages.h"
#include "GameProto/net/SpringFestivalMessages.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

bool ExchangeTier::IsMet() const {
  return std::ranges::all_of(needs, [](const ExchangeNeed& need) {
    // A need of zero is met even without a role, and any other need fails without one. A tier with
    // no needs is met as well, so the red point has to look for a real need itself.
    return need.count == 0 || (CurrentRole() && CurrentRole()->GetItemNum(need.itemId) >= need.count);
  });
}

void WordExchangeData::KeepTiers(const auto& entries) {
  m_tiers.clear();
  for (const auto& entry : entries) {
    ExchangeTier tier = {.id = entry.DangWei, .awards = entry.BootyAwardList, .limit = entry.ExchangeCnt};
    for (const auto& need : entry.ConsumeList) tier.needs.push_back({need.ItemID, need.ItemCnt});
    m_tiers.push_back(std::move(tier));
  }
  // Gives the pages an order that does not depend on the server's; entries with equal ids stay as
  // they came.
  std::ranges::stable_sort(m_tiers, {}, &ExchangeTier::id);
}

void WordExchangeData::KeepCounts(const auto& entries) {
  m_counts.clear();
  // If an id comes twice, the last count wins. An id that is left out reads as 0 from then on,
  // since the map was cleared.
  for (const auto& entry : entries) m_counts[entry.DangWei] = entry.ExchangeCnt;
}

void WordExchangeData::Update(const net::CSNotifyFestivalExchangeCfg& config) {
  m_bannerName = config.Name;
  KeepTiers(config.ConfigList);
}
void WordExchangeData::Update(const net::CSNotifyFestivalExchangeData& data) { KeepCounts(data.GiftList); }
void WordExchangeData::Update(const net::CSNotifyFestivalJiziCfg& config) { KeepTiers(config.ConfigList); }
void WordExchangeData::Update(const net::CSNotifyFestivalJiziData& data) { KeepCounts(data.GiftList); }
void WordExchangeData::Update(const net::CSNotifyXinChunJiziCfg& config) { KeepTiers(config.ConfigList); }
void WordExchangeData::Update(const net::CSNotifyXinChunJiziData& data) { KeepCounts(data.GiftList); }

uint32_t WordExchangeData::GetGiftExchangeCountByDangwei(uint32_t tierId) const { return ValueOr(m_counts, tierId, 0); }

bool WordExchangeData::CheckCanGetFestivalExchange() const {
  if (!ActivityDataMgr::Instance().IsActivtyOpen(m_activity) || !CurrentRole()) return false;
  return std::ranges::any_of(m_tiers, [this](const ExchangeTier& tier) {
    const bool asksForAny = std::ranges::any_of(tier.needs, [](const ExchangeNeed& need) { return need.count > 0; });
    // With the words at hand, 2 used of 3 raises the red point and 3 of 3 does not.
    return asksForAny && GetGiftExchangeCountByDangwei(tier.id) < tier.limit && tier.IsMet();
  });
}

}  // namespace TzGame
