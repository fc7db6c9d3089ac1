/*
 * Ties the two events that ask for a pack window to the windows for money and for diamonds.
 */
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/welfare/ownpacks/DiamondDiyUI.h"
#include "GameLogic/welfare/ownpacks/PersonalDiyUI.h"

namespace TzGame {

void RegisterOwnPackUIController() {
  ShowOn<PersonalDiyUI>(IWelfareUI::ShowPersonalDiyUI);
  ShowOn<DiamondDiyUI>(IWelfareUI::ShowDiamondDiyUI);
}

}  // namespace TzGame
