/*
 * Opens the settings window when its event is raised; closing is left to the window.
 */
#include "GameLogic/events/IHeadSettingUI.h"
#include "GameLogic/mainui/settings/PersonSettingUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterSettingUIController() { ShowOn<PersonSettingUI>(IHeadSettingUI::ShowPersonSettingUI); }

}  // namespace TzGame
