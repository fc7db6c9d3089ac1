#include "GameLogic/welfare/fullrice/FullRiceUIController.h"

#include "GameLogic/events/IFullRiceUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/welfare/fullrice/FullRiceActUI.h"

namespace TzGame {

void FullRiceUIController::RegUIMessage() { ShowOn<FullRiceActUI>(IFullRiceUI::ShowFullRiceActUI); }

}  // namespace TzGame
