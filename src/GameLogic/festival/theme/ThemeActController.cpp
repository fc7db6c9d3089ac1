/*
 * Ties ThemeActivityUI to the ShowThemeActUI event, so that raising the event shows the window.
 */
#include "GameLogic/events/IThemeActUI.h"
#include "GameLogic/festival/theme/ThemeActivityUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterThemeActController() { ShowOn<ThemeActivityUI>(IThemeActUI::ShowThemeActUI); }

}  // namespace TzGame
