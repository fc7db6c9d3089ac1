#include "GameLogic/welfare/review/CorvathActUIController.h"

#include "GameLogic/events/IPingLunActUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/welfare/review/PingLunActUI.h"

namespace TzGame {

void CorvathActUIController::RegUIMessage() { ShowOn<PingLunActUI>(IPingLunActUI::ShowPingLunActUI); }

}  // namespace TzGame
