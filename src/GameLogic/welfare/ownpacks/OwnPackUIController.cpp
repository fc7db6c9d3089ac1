#include "GameLogic/welfare/ownpacks/OwnPackUIController.h"

#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/welfare/ownpacks/DiamondDiyUI.h"
#include "GameLogic/welfare/ownpacks/PersonalDiyUI.h"

namespace TzGame {

void OwnPackUIController::RegUIMessage() {
  ShowOn<PersonalDiyUI>(IWelfareUI::ShowPersonalDiyUI);
  ShowOn<DiamondDiyUI>(IWelfareUI::ShowDiamondDiyUI);
}

}  // namespace TzGame
