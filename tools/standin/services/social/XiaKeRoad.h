// Who has declared himself a XiaKe gets a currency of its own for a team's pass, in place of its loot.
#pragma once

#include "GameProto/net/CSFinChapterRes.h"
#include "standin/play/Player.h"

namespace StandIn {

// 0 when the loot is his as always: for a lost fight, and once he has all that the chapter or the day brings.
int64_t XiaKeValueFor(const Player& player, const net::CSFinChapterRes& result);

}  // namespace StandIn
