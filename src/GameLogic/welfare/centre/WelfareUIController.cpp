#include "GameLogic/welfare/centre/WelfareUIController.h"

#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/welfare/centre/WelfareUI.h"

namespace TzGame {

void WelfareUIController::RegUIMessage() { ShowOn(IWelfareUI::ShowWelfareUI, &WelfareUI::Init); }

}  // namespace TzGame
