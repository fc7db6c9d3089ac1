// What features need of rewarded adverts. A type for which nobody has joined OnAdvert is shown to the client as closed.
#pragma once

#include "GameProto/ResDef/AdType.h"
#include "GameProto/net/CSAdConfigEntry.h"
#include "GameProto/net/CSWatchAdRewardRes.h"
#include "standin/play/Hook.h"
#include "standin/play/Player.h"

namespace StandIn {

struct WatchedAdvert {
  const net::CSAdConfigEntry& config;
  const List<int32_t>& params;
  net::CSWatchAdRewardRes& answer;  // holds the rewards of the config, which have been granted
};

// Gives what the advert is watched for, or refuses.
inline constexpr KeyedHook<ResDef::AdType, void(Player&, const WatchedAdvert&)> OnAdvert;

// Adverts for an activity or a box give nothing themselves: the request that follows uses one up. False without one.
bool TakeWatchedAdvert(Player& player, ResDef::AdType type);

// Some types may be watched only so often in one battle.
void ResetAdvertsOfBattle(Player& player);

}  // namespace StandIn
