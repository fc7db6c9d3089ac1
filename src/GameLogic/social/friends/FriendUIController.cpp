#include "GameLogic/social/friends/FriendUIController.h"

#include "GameLogic/events/IFriendUI.h"
#include "GameLogic/social/friends/FriendUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void FriendUIController::RegUIMessage() { ShowOn(IFriendUI::ShowFriendUI, &FriendUI::Init); }

}  // namespace TzGame
