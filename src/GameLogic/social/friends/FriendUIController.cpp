/*
 * Ties IFriendUI::ShowFriendUI to FriendUI::Init, which receives the tab to open.
 */
#include "GameLogic/events/IFriendUI.h"
#include "GameLogic/social/friends/FriendUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterFriendUIController() { ShowOn(IFriendUI::ShowFriendUI, &FriendUI::Init); }

}  // namespace TzGame
