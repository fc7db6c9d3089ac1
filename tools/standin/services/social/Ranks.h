// How a feature puts roles into its rank list:
//
//   OnRankScore(server, RANKID_PLAYER_HORSE, [](const Player& player) { return RankScore{HorseFightValue(player)}; });
//
// A computer role without a score gets a made-up one, up to the list's number in content/standin/social/rivals.json.
#pragma once

#include "GameProto/net/CSRankIDCommonList.h"
#include "standin/play/Hook.h"
#include "standin/play/Player.h"

namespace StandIn {

// The entry's SpecParam. Higher is better, value by value; with nothing but 0 a role is not placed.
using RankScore = std::vector<int32_t>;

inline constexpr KeyedHook<net::CSRankIDCommonList, RankScore(const Player&)> OnRankScore;

struct RankedRole {
  Role* role;
  RankScore score;
};

// The best first, of the player's world unless the list spans all worlds.
std::vector<RankedRole> RankList(const Player& player, net::CSRankIDCommonList kind);

}  // namespace StandIn
