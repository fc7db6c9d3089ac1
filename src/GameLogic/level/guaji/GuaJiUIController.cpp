/*
 * Opens GuaJiAwardUI on its event; the window fills itself, without an Init.
 */
#include "GameLogic/events/ILevelUI.h"
#include "GameLogic/level/guaji/GuaJiAwardUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterGuaJiUIController() { ShowOn<GuaJiAwardUI>(ILevelUI::ShowGuaJiAwardUI); }

}  // namespace TzGame
