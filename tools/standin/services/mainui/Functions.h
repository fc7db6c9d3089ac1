// For services that refuse what the role has not unlocked yet.
#pragma once

#include "GameProto/ResDef/FuncType.h"
#include "standin/play/Player.h"

namespace StandIn {

bool IsFunctionOpen(const Player& player, ResDef::FuncType type);

}  // namespace StandIn
