/*
 * Works out where each of the goods stands between sale and return, from the purchase records and
 * the server's clock. Nothing is stored about the state, so it moves on with time without a new
 * message.
 */
#include "GameLogic/welfare/freebuy/FreeBuyData.h"

#include <algorithm>

#include "GameLogic/app/TimeUtil.h"

namespace TzGame {

// One record decides all about its goods, and the last one of an id counts.
void FreeBuyData::Update(const net::CSNotifyFreeBuyActData& data) {
  m_purchases.clear();
  for (const auto& purchase : data.AwardList) m_purchases[purchase.AwardItemID] = purchase;
}

FreeBuyState FreeBuyData::StateOf(const net::CSFreeBuyActCfgEntry& goods) const {
  const auto purchase = m_purchases.find(goods.AwardItemID);
  // No record and a record that is not bought both mean on sale.
  if (purchase == m_purchases.end() || purchase->second.IsBuy != 1) return FreeBuyState::OnSale;
  if (purchase->second.IsReturnAward == 1) return FreeBuyState::Returned;
  // Bought at second 1000 with 7 days to wait, it is due at 1000 + 7 * 86400 = 605800, that second
  // included.
  const bool isDue = TimeUtil::GetServerSeconds() >= ReturnTimeOf(goods);
  return isDue ? FreeBuyState::Returnable : FreeBuyState::Waiting;
}

int64_t FreeBuyData::ReturnTimeOf(const net::CSFreeBuyActCfgEntry& goods) const {
  const auto purchase = m_purchases.find(goods.AwardItemID);
  const int64_t buyTime = purchase != m_purchases.end() ? purchase->second.BuyTime : 0;
  return buyTime + int64_t{goods.ReturnDays} * TimeUtil::kSecondsPerDay;
}

bool FreeBuyData::FreeBuyNeedRed() const {
  return std::ranges::any_of(m_goods, [this](const auto& goods) { return StateOf(goods) == FreeBuyState::Returnable; });
}

}  // namespace TzGame
