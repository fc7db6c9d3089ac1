// The skin of the spring festival, which each of its configurations names.
#pragma once

#include "standin/play/Player.h"

namespace StandIn {

// 1: warmth, 2: cool, 4: spring. Kept for all roles; the GM line "springskin" changes it.
uint32_t SpringSkin(const Player& player);

}  // namespace StandIn
