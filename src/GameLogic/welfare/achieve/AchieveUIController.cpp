#include "GameLogic/welfare/achieve/AchieveUIController.h"

#include "GameLogic/events/IAchieveUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/welfare/achieve/AchieveUI.h"

namespace TzGame {

void AchieveUIController::RegUIMessage() { ShowOn<AchieveUI>(IAchieveUI::ShowAchieveUI); }

}  // namespace TzGame
