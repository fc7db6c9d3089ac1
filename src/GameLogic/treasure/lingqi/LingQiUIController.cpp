#include "GameLogic/events/ILingQiUI.h"
#include "GameLogic/treasure/lingqi/LingQiUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterLingQiUIController() { ShowOn<LingQiUI>(ILingQiUI::ShowLingQiUI); }

}  // namespace TzGame
