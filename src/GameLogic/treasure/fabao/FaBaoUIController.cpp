#include "GameLogic/events/IFaBaoUI.h"
#include "GameLogic/treasure/fabao/FaBaoUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterFaBaoUIController() { ShowOn<FaBaoUI>(IFaBaoUI::ShowFaBaoUI); }

}  // namespace TzGame
