// Rewards made of the goods that the game's own tables hold.
#pragma once

#include "GameProto/ResDef/BootyItemType.h"
#include "GameProto/net/CSBootyAwardList.h"

namespace TzGame {

// Builds award messages in layers: one entry of a given type, one entry of goods, and a list of
// goods. Each layer calls the one before it, so the fields of the message are filled in a single
// place. An amount left out is 1, and parameters left out are three zeros.
inline net::CSBootyAwardItem Award(ResDef::BootyItemType type, int32_t id, int32_t count = 1,
                                   std::array<int32_t, 3> params = {}) {
  net::CSBootyAwardItem award;
  award.AwardItemType = static_cast<int32_t>(type);
  award.AwardItemID = id;
  award.AwardItemCnt = count;
  award.AwardItemParam = params;
  return award;
}

inline net::CSBootyAwardItem Goods(int32_t itemId, int32_t count = 1) {
  return Award(ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOODS, itemId, count);
}

// Up to 20 different ones.
inline net::CSBootyAwardList SampleAwards(size_t count) {
  constexpr std::pair<int32_t, int32_t> kGoods[] = {{9002, 12000}, {2001, 1},  {4001, 5},  {9003, 60}, {2003, 10},
                                                    {2004, 8},     {2005, 1},  {3002, 2},  {3011, 6},  {9004, 1},
                                                    {2002, 3},     {9020, 4},  {9008, 30}, {9001, 50}, {9018, 2},
                                                    {9026, 1},     {9029, 15}, {9031, 3},  {9032, 20}, {9006, 800}};
  net::CSBootyAwardList awards;
  // Takes them in the order of the table, so a count of 2 gives 12000 of item 9002 and one of item
  // 2001. A count above the table's 20 entries breaks the precondition of first().
  for (const auto& [itemId, amount] : std::span(kGoods).first(count)) awards.AwardItem.push_back(Goods(itemId, amount));
  return awards;
}

}  // namespace TzGame
