/*
 * Ties the event ITianGongUI::ShowTianGongUI to the window class TianGongUI, which answers it.
 */
#include "GameLogic/events/ITianGongUI.h"
#include "GameLogic/treasure/tiangong/TianGongUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterTianGongUIController() { ShowOn<TianGongUI>(ITianGongUI::ShowTianGongUI); }

}  // namespace TzGame
