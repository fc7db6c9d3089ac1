// Who knows whom. Between two real roles both keep it; what ties a computer's role to a real one, the real one keeps.
#pragma once

#include "GameProto/net/CSOneFriendData.h"
#include "standin/play/Player.h"

namespace StandIn {

// player.Kept<FriendBook>(), by role ids.
struct FriendBook {
  std::vector<uint64_t> friends;
  std::vector<uint64_t> applicants;
  std::vector<uint64_t> blacklist;
  // Gifts of stamina that wait, by their givers.
  std::map<uint64_t, uint16_t> gifts;
  // When a computer's role will answer: applications, and gifts to be returned.
  std::map<uint64_t, uint32_t> applied;
  std::map<uint64_t, uint32_t> owedGifts;
  STORED(FriendBook, friends, applicants, blacklist, gifts, applied, owedGifts)
};

bool HasBlacklisted(const Player& player, uint64_t roleId);
// How the player sees the other one, a friend or not.
net::CSOneFriendData ContactOf(const Player& player, const Player& other);

}  // namespace StandIn
