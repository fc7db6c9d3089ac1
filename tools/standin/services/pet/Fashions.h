// Costumes, for the services that give them away.
#pragma once

#include "standin/play/Player.h"

namespace StandIn {

// At the first star, for as long as its row says. One that he has already lasts that long from now on.
void GrantFashion(Player& player, int64_t fashionId);

}  // namespace StandIn
