// Costumes, for the services that give them away and of what they dress.
#pragma once

#include "GameProto/net/CSFashionEntry.h"
#include "standin/play/Player.h"

namespace StandIn {

// At that star, for as long as its row says. One that he has already lasts that long from now on.
void GrantFashion(Player& player, int64_t fashionId, uint8_t star = 1);

// One that he has; it takes the place of its kind.
void PutOnFashion(Player& player, int64_t fashionId);

// What he wears of a type: a member of FashionType, or its number. Null for nothing.
const net::CSFashionEntry* WornFashion(const Player& player, int type);

}  // namespace StandIn
