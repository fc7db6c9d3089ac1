#include "GameLogic/social/xiakeroad/XiaKeRoadUIController.h"

#include "GameLogic/events/IXiaKeRoadUI.h"
#include "GameLogic/social/xiakeroad/XiaKeRoadUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void XiaKeRoadUIController::RegUIMessage() { ShowOn<XiaKeRoadUI>(IXiaKeRoadUI::ShowXiaKeRoadUI); }

}  // namespace TzGame
