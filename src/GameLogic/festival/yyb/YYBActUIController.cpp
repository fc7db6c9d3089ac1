/*
 * Binds the show event to the window, so that raising it opens the gift.
 */
#include "GameLogic/events/IYYBActUI.h"
#include "GameLogic/festival/yyb/YYBActUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterYYBActUIController() { ShowOn<YYBActUI>(IYYBActUI::ShowYYBActUI); }

}  // namespace TzGame
