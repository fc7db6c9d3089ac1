#include "GameLogic/treasure/linggen/LingGenUIController.h"

#include "GameLogic/events/ILingGenUI.h"
#include "GameLogic/treasure/linggen/LingGenSysUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void LingGenUIController::RegUIMessage() { ShowOn<LingGenSysUI>(ILingGenUI::ShowLingGenSysUI); }

}  // namespace TzGame
