// An activity's scrolling list: its gifts, then its tasks or tiers, or else the page of an empty list.
#pragma once

#include "GameLogic/common/activity/ClaimRow.h"
#include "GameLogic/common/activity/GiftRow.h"
#include "GameLogic/ui/Cells.h"

namespace TzGame {

// Rows of one kind keep the order in which they are given. A gift that is sold out counts as taken.
enum class RowOrder { ReadyOpenTaken, TakenLast, AsGiven };

class ActivityList : public ActivityList_tpl {
 public:
  void Fill(std::vector<Claim> claims, RowOrder order = RowOrder::ReadyOpenTaken) {
    Fill({}, std::move(claims), order);
  }
  void Fill(std::vector<Gift> gifts, RowOrder order = RowOrder::TakenLast) { Fill(std::move(gifts), {}, order); }
  void Fill(std::vector<Gift> gifts, std::vector<Claim> claims, RowOrder order);
  // For a list that another tab fills.
  void ToStart() { m_scrollRows.toStart(); }

 private:
  Cells<GiftRow> m_giftRows;
  Cells<ClaimRow> m_claimRows;
};

}  // namespace TzGame
