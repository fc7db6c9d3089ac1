/*
 * Ties the talent events to their windows: the main window just opens, the tips and the selection
 * open through their Init, and the tips also have a closing event.
 */
#include "GameLogic/events/ITianFuUI.h"
#include "GameLogic/treasure/tianfu/TianFuSelectEquipUI.h"
#include "GameLogic/treasure/tianfu/TianFuTipsUI.h"
#include "GameLogic/treasure/tianfu/TianFuUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterTianFuUIController() {
  ShowOn<TianFuUI>(ITianFuUI::ShowTianFuUI);
  ShowOn(ITianFuUI::ShowTianFuTipsUI, &TianFuTipsUI::Init);
  CloseOn<TianFuTipsUI>(ITianFuUI::CloseTianFuTipsUI);
  ShowOn(ITianFuUI::ShowTianFuSelectEquipUI, &TianFuSelectEquipUI::Init);
}

}  // namespace TzGame
