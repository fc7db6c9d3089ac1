#include "GameLogic/events/IBianShenUI.h"
#include "GameLogic/pet/bianshen/BianShenUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterBianShenUIController() { ShowOn<BianShenUI>(IBianShenUI::ShowBianShenUI); }

}  // namespace TzGame
