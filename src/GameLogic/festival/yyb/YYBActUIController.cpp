#include "GameLogic/festival/yyb/YYBActUIController.h"

#include "GameLogic/events/IYYBActUI.h"
#include "GameLogic/festival/yyb/YYBActUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void YYBActUIController::RegUIMessage() { ShowOn<YYBActUI>(IYYBActUI::ShowYYBActUI); }

}  // namespace TzGame
