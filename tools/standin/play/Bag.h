// The bag's entries, for services that deal with single stacks and pieces. Others use Player::Pay and Player::Grant.
#pragma once

#include "standin/play/Player.h"

namespace ResDef {
struct GoodsConfig;
}

namespace StandIn::Bag {

// Refuses an id that is not in the bag. The reference lasts until the bag's next change.
net::CSItemData& Entry(Player& player, int64_t gid);
int64_t FreePlaces(const Player& player);
// Refuses when the bag is full.
void Put(Player& player, net::CSItemData entry);
// Gives the entry with the count that was taken. Refuses when it holds fewer.
net::CSItemData Take(Player& player, int64_t gid, int64_t count = 1);

// A piece of equipment with an id of its own, which is nowhere yet.
net::CSItemData NewPiece(Player& player, uint32_t itemId, int level = 1, int quality = 1, int prefix = 1);

// Does what the goods do, through OnUse; the caller has taken them.
RewardList Use(Player& player, const ResDef::GoodsConfig& goods, int64_t count, std::span<const int32_t> choices = {});

}  // namespace StandIn::Bag
