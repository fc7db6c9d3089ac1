// The skin of the spring festival, which each of its configurations names.
#pragma once

#include "standin/play/Player.h"

namespace StandIn {

// 1: warmth, 2: cool, 4: spring. Each round has the next one, unless the GM line "springskin" has chosen for all roles.
uint32_t SpringSkin(const Player& player);

}  // namespace StandIn
