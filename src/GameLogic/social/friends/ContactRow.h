// A row that shows a player: head, sex, name, fight value, and whether he is online.
#pragma once

#include "GameLogic/social/friends/ContactsData.h"
#include "UI/social/ContactRow.ui.h"

namespace TzGame {

// Opens his card, unless he is the current role.
void ShowDetailOf(const ContactsData& contact);

class ContactRow : public ContactRow_tpl {
 protected:
  void FillPlayer(const ContactsData& contact);
};

}  // namespace TzGame
