/*
 * Shows the full rice window each time IFullRiceUI::ShowFullRiceActUI is raised.
 */
#include "GameLogic/events/IFullRiceUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/welfare/fullrice/FullRiceActUI.h"

namespace TzGame {

void RegisterFullRiceUIController() { ShowOn<FullRiceActUI>(IFullRiceUI::ShowFullRiceActUI); }

}  // namespace TzGame
