/*
 * Ties two events to windows: one opens the celebration's main window, the other calls
 * SevenSignRetroActiveUI::Display, which receives the day to make up for.
 */
#include "GameLogic/events/IImmortalCelebrationUI.h"
#include "GameLogic/festival/celebration/ImmortalCelebrationMainUI.h"
#include "GameLogic/festival/celebration/SevenSignRetroActiveUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterImmortalCelebrationUIController() {
  ShowOn<ImmortalCelebrationMainUI>(IImmortalCelebrationUI::ShowImmortalCelebrationMainUI);
  ShowOn(IImmortalCelebrationUI::ShowSignRetroActiveUI, &SevenSignRetroActiveUI::Display);
}

}  // namespace TzGame
