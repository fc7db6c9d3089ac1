#include "GameLogic/pet/wing/WingUIController.h"

#include "GameLogic/events/IWingUI.h"
#include "GameLogic/pet/wing/WingMainUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void WingUIController::RegUIMessage() {
  ShowOn(IWingUI::ShowWingMainUI, &WingMainUI::Init);
  ShowOn<WingSuitAttrUI>(IWingUI::ShowWingSuitAttrUI);
}

}  // namespace TzGame
