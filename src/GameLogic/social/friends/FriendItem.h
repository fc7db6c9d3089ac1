// A player in the lists of the friend window, with what can be done with him there.
#pragma once

#include "GameLogic/social/friends/ContactRow.h"
#include "GameLogic/social/friends/FriendUITabType.h"
#include "UI/social/FriendPage.ui.h"

namespace TzGame {

class FriendItem : public FriendItem_tpl {
 public:
  enum class Mode { Show, Delete };

  void Fill(const ContactsData& contact, FriendUITabType list, Mode mode = Mode::Show);

 private:
  void BindButtons(const ContactsData& contact);
};

}  // namespace TzGame
