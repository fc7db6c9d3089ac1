#include "GameLogic/social/invite/FBActUIController.h"

#include "GameLogic/events/IFBActUI.h"
#include "GameLogic/social/invite/FBActUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void FBActUIController::RegUIMessage() { ShowOn<FBActUI>(IFBActUI::ShowFBActUI); }

}  // namespace TzGame
