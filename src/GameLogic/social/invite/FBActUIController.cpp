/*
 * Opens FBActUI when IFBActUI::ShowFBActUI is raised.
 */
#include "GameLogic/events/IFBActUI.h"
#include "GameLogic/social/invite/FBActUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterFBActUIController() { ShowOn<FBActUI>(IFBActUI::ShowFBActUI); }

}  // namespace TzGame
