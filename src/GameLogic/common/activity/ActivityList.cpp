#include "GameLogic/common/activity/ActivityList.h"

#include <algorithm>

#include "GameLogic/common/EmptyState.h"

namespace TzGame {

void ActivityList::Fill(std::vector<Gift> gifts, std::vector<Claim> claims, RowOrder order) {
  if (order != RowOrder::AsGiven) {
    std::ranges::stable_sort(gifts, {}, &Gift::IsSoldOut);
    std::ranges::stable_sort(claims, {}, [order](const Claim& claim) {
      return order == RowOrder::TakenLast ? std::max(claim.state, ClaimState::Open) : claim.state;
    });
  }
  m_tfGifts.show(!gifts.empty());
  m_giftRows.fill(*this, m_tfGifts, gifts, &GiftRow::Fill);
  m_tfClaims.show(!claims.empty());
  m_claimRows.fill(*this, m_tfClaims, claims, &ClaimRow::Fill);
  m_itemEmpty->ShowIf(gifts.empty() && claims.empty());
}

}  // namespace TzGame
