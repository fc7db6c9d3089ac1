/*
 * Sorts what it is given, fills one set of rows for gifts and one for claims under the same
 * parent, and shows the empty page when both are empty. Filling with one kind passes an empty list
 * for the other.
 */
#include "GameLogic/common/activity/ActivityList.h"

#include <algorithm>

#include "GameLogic/common/EmptyState.h"

namespace TzGame {

void ActivityList::Fill(std::vector<Claim> claims, RowOrder order) {
  if (order != RowOrder::AsGiven) {
    std::ranges::stable_sort(claims, {}, [order](const Claim& claim) {
      // Ready is raised to Open, so the two compare equal and keep their given order, with Taken
      // behind them. This needs ClaimState to rise from Ready over Open to Taken.
      return order == RowOrder::TakenLast ? std::max(claim.state, ClaimState::Open) : claim.state;
    });
  }
  FillRows({}, claims);
}

void ActivityList::Fill(std::vector<Gift> gifts, RowOrder order) {
  if (order != RowOrder::AsGiven) {
    std::ranges::stable_sort(gifts, {}, &Gift::IsSoldOut);
    m_places.Keep(gifts, &Gift::id);
  }
  FillRows(gifts, {});
}

void ActivityList::FillMixed(const std::vector<std::variant<Gift, Claim>>& rows) {
  std::vector<Gift> gifts;
  std::vector<Claim> claims;
  for (const auto& row : rows) {
    if (const Gift* gift = std::get_if<Gift>(&row)) {
      gifts.push_back(*gift);
    } else {
      claims.push_back(std::get<Claim>(row));
    }
  }
  FillRows(gifts, claims);

  size_t gift = 0;
  size_t claim = 0;
  for (size_t place = 0; place < rows.size(); ++place) {
    SceneObject* row =
        std::holds_alternative<Gift>(rows[place]) ? m_giftRows[gift++].rootObject() : m_claimRows[claim++].rootObject();
    // Gift, claim, gift come out of FillRows grouped by kind; here they get the places 0, 1 and 2.
    // Going upwards, a move never disturbs the places already set.
    row->SetSiblingIndex(place);
  }
}

void ActivityList::FillRows(const std::vector<Gift>& gifts, const std::vector<Claim>& claims) {
  m_giftRows.fill(*this, m_tfRows, gifts, &GiftRow::Fill);
  m_claimRows.fill(*this, m_tfRows, claims, &ClaimRow::Fill);
  m_itemEmpty->ShowIf(gifts.empty() && claims.empty());
}

}  // namespace TzGame
