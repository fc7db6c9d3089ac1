#include "GameLogic/root/gm/InputUIController.h"

#include "GameLogic/events/ICommUI.h"
#include "GameLogic/root/gm/GMPanel.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void InputUIController::RegUIMessage() { ShowOn<GMPanel>(ICommUI::ShowGmPannel); }

}  // namespace TzGame
