/*
 * Opens XiaKeRoadUI when ShowXiaKeRoadUI is raised, once the registration has run.
 */
#include "GameLogic/events/IXiaKeRoadUI.h"
#include "GameLogic/social/xiakeroad/XiaKeRoadUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterXiaKeRoadUIController() { ShowOn<XiaKeRoadUI>(IXiaKeRoadUI::ShowXiaKeRoadUI); }

}  // namespace TzGame
