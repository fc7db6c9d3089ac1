// Where several roles fight one battle in step: a team's stage, or a match. Each room has a relay of its own on this
// machine, which runs with the server's loop, and the server plays the computer's roles in it. A restart ends them all.
#pragma once

#include <optional>

#include "GameProto/net/CSBattleLevelStartParam.h"
#include "GameProto/net/CSRoomInfo.h"
#include "GameProto/net/PvpBattleResult.h"

namespace StandIn {

class ComputerFighters;
class Server;

namespace RelayRooms {

// For the players of that battle, which their clients must start alike. Each of the computer's roles may relive so
// often. A room in which nobody has spoken for minutes closes by itself.
net::CSRoomInfo Open(Server& server, const net::CSBattleLevelStartParam& battle, int relivesOfComputer);
bool IsOpen(Server& server, const net::CSRoomInfo& room);
// The server's own run of a match, or of a battle with the computer's roles; null for any other, or a closed room.
ComputerFighters* OwnRunOf(Server& server, const net::CSRoomInfo& room);
// How the players of a match have ended, which the server sees for itself; none while they fight.
std::optional<net::PvpBattleResult> ResultOfMatch(Server& server, const net::CSRoomInfo& room);
void Close(Server& server, const net::CSRoomInfo& room);
bool IsAnyOpen(Server& server);

}  // namespace RelayRooms
}  // namespace StandIn
