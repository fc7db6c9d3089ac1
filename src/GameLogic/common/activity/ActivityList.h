// An activity's scrolling list of gifts, of tasks or tiers, or of both, or else the page of an empty list.
#pragma once

#include <variant>

#include "GameLogic/common/activity/ClaimRow.h"
#include "GameLogic/common/activity/GiftRow.h"
#include "GameLogic/common/activity/KeptPlaces.h"
#include "GameLogic/ui/Cells.h"

namespace TzGame {

// Rows of one kind keep the order in which they are given. A gift that is sold out counts as taken, but only when the
// list opens again.
enum class RowOrder { ReadyOpenTaken, TakenLast, AsGiven };

class ActivityList : public ActivityList_tpl {
 public:
  void Fill(std::vector<Claim> claims, RowOrder order = RowOrder::ReadyOpenTaken);
  void Fill(std::vector<Gift> gifts, RowOrder order = RowOrder::TakenLast);
  // In the order given.
  void FillMixed(const std::vector<std::variant<Gift, Claim>>& rows);
  // For a list that another tab fills.
  void ToStart() { m_scrollRows.toStart(); }

 private:
  void FillRows(const std::vector<Gift>& gifts, const std::vector<Claim>& claims);

  KeptPlaces m_places;
  Cells<GiftRow> m_giftRows;
  Cells<ClaimRow> m_claimRows;
};

}  // namespace TzGame
