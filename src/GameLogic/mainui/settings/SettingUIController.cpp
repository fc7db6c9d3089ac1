#include "GameLogic/mainui/settings/SettingUIController.h"

#include "GameLogic/events/IHeadSettingUI.h"
#include "GameLogic/mainui/settings/PersonSettingUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void SettingUIController::RegUIMessage() { ShowOn<PersonSettingUI>(IHeadSettingUI::ShowPersonSettingUI); }

}  // namespace TzGame
