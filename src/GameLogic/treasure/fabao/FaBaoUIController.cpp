#include "GameLogic/treasure/fabao/FaBaoUIController.h"

#include "GameLogic/events/IFaBaoUI.h"
#include "GameLogic/treasure/fabao/FaBaoUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void FaBaoUIController::RegUIMessage() { ShowOn<FaBaoUI>(IFaBaoUI::ShowFaBaoUI); }

}  // namespace TzGame
