#include "GameLogic/mainui/settings/SettingUIController.h"

#include "GameLogic/events/IHeadSettingUI.h"
#include "GameLogic/mainui/settings/PersonSettingUI.h"
#include "GameLogic/ui/UISys.h"

namespace TzGame {

void SettingUIController::RegUIMessage() {
  GameEvent::AddListener(IHeadSettingUI::ShowPersonSettingUI, [] { UISys::Mgr().ShowWindow<PersonSettingUI>(); });
}

}  // namespace TzGame
