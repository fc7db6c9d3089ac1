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

// For what is of use only at its moment. True if he has it already and has not used it, since the answer may have been
// lost: then it is said again, with what this adds to it, and not counted.
inline constexpr KeyedHook<ResDef::AdType, bool(const Player&, net::CSWatchAdRewardRes&)> OnAdvertAgain;

// Adverts for an activity or a box give nothing themselves: the request that follows uses one up. False without one.
bool TakeWatchedAdvert(Player& player, ResDef::AdType type);

// Some types may be watched only so often in one battle.
void ResetAdvertsOfBattle(Player& player);

}  // namespace StandIn
