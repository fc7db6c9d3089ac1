// A player in the lists of the friend window, with what can be done with him there.
#pragma once

#include "GameLogic/social/friends/ContactsData.h"
#include "GameLogic/social/friends/FriendUITabType.h"
#include "UI/social/FriendPage.ui.h"

namespace TzGame {

// "三小时前", from a time of the server.
std::string OfflineText(uint32_t logoutTime);
// Opens his card, unless he is the current role.
void ShowDetailOf(const ContactsData& contact);

class FriendItem : public FriendItem_tpl {
 public:
  enum class Mode { Show, Delete };

  void Fill(const ContactsData& contact, FriendUITabType list, Mode mode = Mode::Show);

 private:
  void FillPlayer(const ContactsData& contact);
  void BindButtons(const ContactsData& contact);
};

}  // namespace TzGame
