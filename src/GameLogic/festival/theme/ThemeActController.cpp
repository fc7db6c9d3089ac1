#include "GameLogic/festival/theme/ThemeActController.h"

#include "GameLogic/events/IThemeActUI.h"
#include "GameLogic/festival/theme/ThemeActivityUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void ThemeActController::RegUIMessage() { ShowOn<ThemeActivityUI>(IThemeActUI::ShowThemeActUI); }

}  // namespace TzGame
