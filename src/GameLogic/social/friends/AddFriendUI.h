// Finding new friends: by name, or among those whom the server recommends.
#pragma once

#include "GameLogic/social/friends/ContactRow.h"
#include "GameLogic/ui/RecycledCells.h"
#include "UI/social/FriendUI.ui.h"

namespace TzGame {

class PlayerCard : public PlayerCard_tpl {
 public:
  void Fill(const ContactsData& player);
};

class AddFriendUI : public AddFriendUI_tpl {
 private:
  void OnCreate() override;
  void Fill(const std::vector<ContactsData>& players);

  RecycledCells<PlayerCard> m_players;
};

}  // namespace TzGame
