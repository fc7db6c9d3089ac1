#include "GameLogic/level/select/SelectChapterUIController.h"

#include "GameLogic/events/ILevelUI.h"
#include "GameLogic/level/select/SelectChapterUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void SelectChapterUIController::RegUIMessage() { ShowOn(ILevelUI::ShowSelectChapterUI, &SelectChapterUI::InitUI); }

}  // namespace TzGame
