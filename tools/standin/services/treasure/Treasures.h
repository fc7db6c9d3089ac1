// A role's magic treasures, for their service and for that of their spirits. The client hears of what has changed, and
// keeps the rest.
#pragma once

#include "GameProto/ResDef/FaBaoParamConfig.h"
#include "GameProto/net/CSNotifyFaBaoData.h"
#include "standin/play/Player.h"

namespace StandIn::Treasures {

using All = net::CSNotifyFaBaoData;
using Treasure = net::CSFaBaoEntry;

const ResDef::FaBaoParamConfig& Params();
inline const auto& Of(const Player& player) { return player.Kept<All>().FaBaoList; }
Treasure& Owned(Player& player, int64_t type);
void Tell(Player& player, const Treasure& treasure);

}  // namespace StandIn::Treasures
