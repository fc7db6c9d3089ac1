// The frame of the friend window's pages: a banner with the day's counters and a list of players.
#pragma once

#include "GameLogic/social/friends/FriendItem.h"
#include "GameLogic/ui/RecycledCells.h"

namespace TzGame {

class FriendPage : public FriendPage_tpl {
 protected:
  void ShowList(FriendUITabType list, const std::string& counters, FriendItem::Mode mode = FriendItem::Mode::Show);

 private:
  RecycledCells<FriendItem> m_players;
};

}  // namespace TzGame
