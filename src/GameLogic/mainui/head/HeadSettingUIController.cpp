/*
 * Ties two events to the windows they open, the head settings and the photo chooser; it has to run
 * before either event is sent.
 */
#include "GameLogic/events/IHeadSettingUI.h"
#include "GameLogic/mainui/head/HeadSettingUI.h"
#include "GameLogic/mainui/head/PlayerChooseLocalPhotoUI.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterHeadSettingUIController() {
  ShowOn<HeadSettingUI>(IHeadSettingUI::ShowHeadSettingUI);
  GameEvent::AddListener(IHeadSettingUI::ShowPlayerChooseLocalPhotoUI,
                         [] { UISys::Mgr().ShowWindow<PlayerChooseLocalPhotoUI>(); });
}

}  // namespace TzGame
