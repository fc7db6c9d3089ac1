/*
 * Ties the level-up events to the window: one opens it through InitUI, the other closes it.
 */
#include "GameLogic/events/ILevelUpUI.h"
#include "GameLogic/mainui/levelup/LevelUpUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterLevelUpUIController() {
  ShowOn(ILevelUpUI::ShowLevelUpUI, &LevelUpUI::InitUI);
  CloseOn<LevelUpUI>(ILevelUpUI::CloseLevelUpUI);
}

}  // namespace TzGame
