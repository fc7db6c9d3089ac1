/*
 * Ties each of the two show events to its window, so that callers need only IWelfareUI to open
 * one.
 */
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/welfare/firstcharge/FirstChargeUI.h"
#include "GameLogic/welfare/firstcharge/SecondChargeUI.h"

namespace TzGame {

void RegisterFirstChargeUIController() {
  ShowOn<FirstChargeUI>(IWelfareUI::ShowFirstChargeUI);
  ShowOn<SecondChargeUI>(IWelfareUI::ShowSecondChargeUI);
}

}  // namespace TzGame
