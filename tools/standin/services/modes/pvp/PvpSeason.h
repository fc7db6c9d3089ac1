// A role's season of ranked battles. Its score and counts are player.Synced<net::CSPvpNotifyAwardData>(), its record
// player.Synced<net::CSPvpNotifyStatisticData>().
#pragma once

#include "GameProto/net/PvpBattleMessages.h"
#include "standin/play/Player.h"

namespace StandIn {

int PvpScoreOf(const Player& player);
// By score, and at the top by the place among all.
int PvpDivisionOf(const Player& player);
// How much a place in a battle, from 1, changes that score. A protected division is never lost again.
int ScoreDeltaOf(int place, int score, int divisionId);
// Enters a battle's result: his score, division, counts and record, and the deeds.
void CountPvpBattle(Player& player, const net::PvpBattlePlayerData& result, int place);

}  // namespace StandIn
