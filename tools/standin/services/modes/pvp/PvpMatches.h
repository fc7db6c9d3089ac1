// What ranked battles and their matching know of each other, and what other services ask them.
#pragma once

#include "GameProto/net/CSBattleLevelStartParam.h"
#include "GameProto/net/CSPvpNotifyEnterBattle.h"
#include "standin/play/Player.h"

namespace StandIn {

// He waits for opponents, confirms them, or fights.
bool IsInPvp(const Player& player);
bool IsFightingPvp(const Player& player);
// Until then, who has left a battle finds no match.
uint32_t PvpPunishmentEnd(const Player& player);

net::MatchPlayerData PvpFighterOf(const Player& player);
// The first role is a real player's. The computer's have his strength, but for a share of his attack.
void BeginPvpBattle(Player& player, const std::vector<uint64_t>& roleIds, double attackOfComputer);
// The battle that all its clients start alike.
net::CSBattleLevelStartParam PvpRecordOf(const net::CSPvpNotifyEnterBattle& start);

}  // namespace StandIn
