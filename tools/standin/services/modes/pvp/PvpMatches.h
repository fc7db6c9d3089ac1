// The matching of ranked battles, for services that leave its players alone.
#pragma once

#include "GameProto/net/CSBattleLevelStartParam.h"
#include "GameProto/net/CSPvpNotifyEnterBattle.h"
#include "standin/play/Player.h"

namespace StandIn {

// He waits for opponents, confirms them, or fights.
bool IsInPvp(const Player& player);

// The battle that all its clients start alike.
net::CSBattleLevelStartParam PvpRecordOf(const net::CSPvpNotifyEnterBattle& start);

}  // namespace StandIn
