#include "GameLogic/treasure/tiangong/TianGongUIController.h"

#include "GameLogic/events/ITianGongUI.h"
#include "GameLogic/treasure/tiangong/TianGongUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void TianGongUIController::RegUIMessage() { ShowOn<TianGongUI>(ITianGongUI::ShowTianGongUI); }

}  // namespace TzGame
