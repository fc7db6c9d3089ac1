#include "GameLogic/welfare/sevenday/SevenDayUIController.h"

#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/welfare/sevenday/SevenDayHappyUI.h"

namespace TzGame {

void SevenDayUIController::RegUIMessage() { ShowOn<SevenDayHappyUI>(IWelfareUI::ShowSevenDayHappyUI); }

}  // namespace TzGame
