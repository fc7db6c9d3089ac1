/*
 * Opens the window of the review offer when its show event fires.
 */
#include "GameLogic/events/IPingLunActUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/welfare/review/PingLunActUI.h"

namespace TzGame {

void RegisterCorvathActUIController() { ShowOn<PingLunActUI>(IPingLunActUI::ShowPingLunActUI); }

}  // namespace TzGame
