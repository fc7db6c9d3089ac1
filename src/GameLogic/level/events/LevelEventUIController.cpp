/*
 * Ties the box's event to its window: the event's arguments go to Init.
 */
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/level/events/LevelEventOpenBoxUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterLevelEventUIController() { ShowOn(IBattleUI::ShowLevelEventOpenBoxUI, &LevelEventOpenBoxUI::Init); }

}  // namespace TzGame
