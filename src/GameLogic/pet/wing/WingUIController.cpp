/*
 * Ties two wing UI events to their windows; the main window's event goes through Init.
 */
#include "GameLogic/events/IWingUI.h"
#include "GameLogic/pet/wing/WingMainUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterWingUIController() {
  ShowOn(IWingUI::ShowWingMainUI, &WingMainUI::Init);
  ShowOn<WingSuitAttrUI>(IWingUI::ShowWingSuitAttrUI);
}

}  // namespace TzGame
