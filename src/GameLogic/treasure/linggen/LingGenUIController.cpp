/*
 * Ties the event ShowLingGenSysUI to the window LingGenSysUI, so that raising it opens the window.
 */
#include "GameLogic/events/ILingGenUI.h"
#include "GameLogic/treasure/linggen/LingGenSysUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterLingGenUIController() { ShowOn<LingGenSysUI>(ILingGenUI::ShowLingGenSysUI); }

}  // namespace TzGame
