// How a feature puts roles into its rank list:
//
//   OnRankScore(server, RANKID_PLAYER_HORSE, [](const Player& player) { return RankScore{HorseFightValue(player)}; });
//
// A computer role without a score gets a made-up one, up to the list's number in content/standin/social/rivals.json.
#pragma once

#include "GameProto/net/CSRankIDCommonList.h"
#include "standin/play/Clock.h"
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

// The best first, of the player's world unless the list spans all worlds. Of two with the same score the older role is
// ahead, and the computer's are the oldest.
std::vector<RankedRole> RankList(const Player& player, net::CSRankIDCommonList kind);
// 0 for who is not on the list.
int PlaceOf(const Player& player, net::CSRankIDCommonList kind);

// A day, a season or a round for which places are paid. Its id is 0 between two rounds.
struct RankedTime {
  int id = 0;
  uint32_t endTime = 0;
  STORED(RankedTime, id, endTime)
};
RankedTime RankedDay(const Player& player);
// The one that a paid list stands for: the last one, until its places are paid. None before the first.
RankedTime RankedNow(const Player& player, net::CSRankIDCommonList kind);

// The list as it stood when its time was over.
struct FinalList {
  int timeId = 0;
  Date lastDay;
  std::vector<RankedRole> roles;
};

// Places are fixed once for all, before anything counts for the next day, season or round. `pay` is called for each
// real role on the list, also for those who are away, and clears what must not count again.
void PayPlaces(Server& server, net::CSRankIDCommonList kind, std::function<RankedTime(const Player&)> timeOf,
               std::function<void(Player&, int place, const FinalList&)> pay);

}  // namespace StandIn
