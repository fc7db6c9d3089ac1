#include "GameLogic/social/rank/PlayerRankUIController.h"

#include "GameLogic/events/IPlayerRankUI.h"
#include "GameLogic/social/rank/PlayerRankUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void PlayerRankUIController::RegUIMessage() { ShowOn(IPlayerRankUI::ShowPlayerRankUI, &PlayerRankUI::Init); }

}  // namespace TzGame
