#include "GameLogic/mainui/head/HeadSettingUIController.h"

#include "GameLogic/events/IHeadSettingUI.h"
#include "GameLogic/mainui/head/HeadSettingUI.h"
#include "GameLogic/mainui/head/PlayerChooseLocalPhotoUI.h"
#include "GameLogic/ui/UISys.h"

namespace TzGame {

void HeadSettingUIController::RegUIMessage() {
  GameEvent::AddListener(IHeadSettingUI::ShowHeadSettingUI, [] { UISys::Mgr().ShowWindow<HeadSettingUI>(); });
  GameEvent::AddListener(IHeadSettingUI::ShowPlayerChooseLocalPhotoUI,
                         [] { UISys::Mgr().ShowWindow<PlayerChooseLocalPhotoUI>(); });
}

}  // namespace TzGame
