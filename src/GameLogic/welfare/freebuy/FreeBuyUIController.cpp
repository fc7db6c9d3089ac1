#include "GameLogic/welfare/freebuy/FreeBuyUIController.h"

#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/welfare/freebuy/FreeBuyUI.h"

namespace TzGame {

void FreeBuyUIController::RegUIMessage() { ShowOn<FreeBuyUI>(IWelfareUI::ShowFreeBuyUI); }

}  // namespace TzGame
