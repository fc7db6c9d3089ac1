/*
 * Subscribes the chapter selection window's InitUI to the event that asks for that window.
 */
#include "GameLogic/events/ILevelUI.h"
#include "GameLogic/level/select/SelectChapterUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterSelectChapterUIController() { ShowOn(ILevelUI::ShowSelectChapterUI, &SelectChapterUI::InitUI); }

}  // namespace TzGame
