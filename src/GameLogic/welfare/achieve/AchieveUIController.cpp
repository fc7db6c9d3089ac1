/*
 * Ties the ShowAchieveUI event to the opening of the achievement window.
 */
#include "GameLogic/events/IAchieveUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/welfare/achieve/AchieveUI.h"

namespace TzGame {

void RegisterAchieveUIController() { ShowOn<AchieveUI>(IAchieveUI::ShowAchieveUI); }

}  // namespace TzGame
