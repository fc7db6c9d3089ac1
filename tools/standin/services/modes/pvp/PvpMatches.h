// The matching of ranked battles, for services that leave its players alone.
#pragma once

#include "standin/play/Player.h"

namespace StandIn {

// He waits for opponents, confirms them, or fights.
bool IsInPvp(const Player& player);

}  // namespace StandIn
