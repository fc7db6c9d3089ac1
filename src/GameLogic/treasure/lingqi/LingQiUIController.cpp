#include "GameLogic/treasure/lingqi/LingQiUIController.h"

#include "GameLogic/events/ILingQiUI.h"
#include "GameLogic/treasure/lingqi/LingQiUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void LingQiUIController::RegUIMessage() { ShowOn<LingQiUI>(ILingQiUI::ShowLingQiUI); }

}  // namespace TzGame
