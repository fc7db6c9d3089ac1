/*
 * Keeps the gifts sorted by day, so that the next gift to sell is the next element of the list.
 * The pointers handed out point into the stored data, and an update of that data can leave them
 * dangling.
 */
#include "GameLogic/festival/spring/SpringWishData.h"

#include <algorithm>

#include "QorProtoBase/Find.h"

namespace TzGame {

void SpringWishData::Update(const net::CSXinChunWishCumuGiftCfgRes& gifts) {
  m_gifts.assign(gifts.CumuGiftCfg.begin(), gifts.CumuGiftCfg.end());
  std::ranges::stable_sort(m_gifts, {}, &net::CSCumuGiftEntryCfg::Day);
}

const net::CSXinChunWishAwardDataEntry* SpringWishData::ShownWish() const {
  for (const auto& wish : m_data.AwardDataList) {
    if (std::cmp_equal(wish.Day, m_data.LastWishDay)) return &wish;
  }
  return nullptr;
}

const net::CSCumuGiftEntryCfg* SpringWishData::GetCurWishGiftCfg(int day) const {
  return FindIn(m_gifts, &net::CSCumuGiftEntryCfg::Day, day);
}

const net::CSCumuGiftEntryCfg* SpringWishData::GiftOnOffer() const {
  // With gifts for days 1, 3 and 7 and a last purchase for day 3, day 7 is on offer, and it stays
  // so once bought. A last day that no gift has gives null.
  if (m_gifts.empty()) return nullptr;
  if (m_data.LastBuyCumuDay == 0) return &m_gifts.front();
  const net::CSCumuGiftEntryCfg* last = GetCurWishGiftCfg(m_data.LastBuyCumuDay);
  return last == nullptr || last == &m_gifts.back() ? last : last + 1;
}

bool SpringWishData::CheckHasBuyCumuDay(int day) const {
  return std::ranges::any_of(m_data.CumuBootyData, [day](const auto& bought) { return bought.Day == day; });
}

}  // namespace TzGame
