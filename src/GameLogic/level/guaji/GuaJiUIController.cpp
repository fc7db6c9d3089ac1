#include "GameLogic/level/guaji/GuaJiUIController.h"

#include "GameLogic/events/ILevelUI.h"
#include "GameLogic/level/guaji/GuaJiAwardUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void GuaJiUIController::RegUIMessage() { ShowOn<GuaJiAwardUI>(ILevelUI::ShowGuaJiAwardUI); }

}  // namespace TzGame
