// Who fights elite and hell chapters together. A team has two members, and lasts while both are in the game.
#pragma once

#include "GameProto/net/ChapterInfo.h"
#include "standin/play/Player.h"

namespace StandIn {

struct Team {
  // Other chapters each fights on his own.
  bool IsFor(const net::ChapterInfo& other) const {
    return chapter.ChapterID == other.ChapterID && chapter.Difficult == other.Difficult;
  }

  std::vector<uint64_t> members;  // the captain first
  net::ChapterInfo chapter;
  int agreedDoubling = 0;  // of hell's price; -1: to none of it
  STORED(Team, members, chapter, agreedDoubling)
};

// Null for one who is on his own.
const Team* TeamOf(const Player& player);
// In a team, in a chapter, or at a ranked battle.
bool IsBusy(const Player& player);
// Whoever still considers one learns what it costs now.
void RenewInvitations(Player& inviter);
// Begins the team's chapter. Refuses anybody but its captain.
void StartTogether(Player& captain);

}  // namespace StandIn
