#include "GameLogic/events/ICommUI.h"
#include "GameLogic/root/gm/GMPanel.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterInputUIController() { ShowOn<GMPanel>(ICommUI::ShowGmPannel); }

}  // namespace TzGame
