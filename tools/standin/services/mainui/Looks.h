// Heads and frames, and the goods that unlock them.
#pragma once

#include <cstdint>

namespace StandIn {

class Player;

// Whether the item only unlocks a look which the role owns, or can unlock with what its bag holds.
bool UnlocksNothingNew(const Player& player, uint32_t itemId);

}  // namespace StandIn
