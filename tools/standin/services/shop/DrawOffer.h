// For the shops that draw what they offer.
#pragma once

#include "standin/play/Player.h"

namespace StandIn {

// One of the rows by its weight, out of those that the role has a use for; of all once none of them is left. Null when
// nothing has a weight.
template <class Row>
const Row* DrawOffer(Player& player, const std::vector<const Row*>& rows, auto weight) {
  std::vector<int64_t> itemIds;
  for (const Row* row : rows) itemIds.push_back(row->ItemID);
  const std::set<int64_t> usefulIds = player.UsefulOf(itemIds);
  std::vector<const Row*> useful = rows;
  std::erase_if(useful, [&](const Row* row) { return !usefulIds.contains(row->ItemID); });
  const Row* const* drawn = player.Luck().ByWeight(useful.empty() ? rows : useful, weight);
  return drawn != nullptr ? *drawn : nullptr;
}

}  // namespace StandIn
