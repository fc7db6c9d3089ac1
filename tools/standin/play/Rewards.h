// Makes the reward lists that Player::Grant takes and that answers show.
#pragma once

#include <string_view>

#include "GameProto/net/CSBootyAwardList.h"
#include "standin/play/Dice.h"
#include "standin/play/Price.h"

namespace StandIn {

using RewardList = net::CSBootyAwardList;

namespace Rewards {

RewardList Money(Currency currency, int64_t amount);
// Goods, a piece of equipment, a hero card, or the currency that the item shows.
RewardList Item(int64_t itemId, int64_t count);
// "玄铁×3, 元宝×100, 2002": names or ids of items, each with its count unless that is 1. Throws GameError for others.
RewardList Parse(std::string_view text);
// Throws the dice for an id of BootyConfig, among the rows for a role of this level. The id 0 gives nothing.
RewardList Roll(int64_t bootyId, int roleLevel, Dice& dice);

// For prices that are written as a list of currencies and goods.
Price AsPrice(const RewardList& list);

// Like rewards are joined into one.
void Add(RewardList& to, const net::CSBootyAwardItem& reward);
void Add(RewardList& to, const RewardList& rewards);
RewardList Times(RewardList rewards, int64_t times);

}  // namespace Rewards
}  // namespace StandIn
