#include "GameLogic/pet/bianshen/BianShenUIController.h"

#include "GameLogic/events/IBianShenUI.h"
#include "GameLogic/pet/bianshen/BianShenUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void BianShenUIController::RegUIMessage() { ShowOn<BianShenUI>(IBianShenUI::ShowBianShenUI); }

}  // namespace TzGame
