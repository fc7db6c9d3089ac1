#include "GameLogic/lottery/travel/TreasureHuntTravelUIController.h"

#include "GameLogic/events/ITreasureHuntTravelUI.h"
#include "GameLogic/lottery/travel/TreasureHuntTravelUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void TreasureHuntTravelUIController::RegUIMessage() {
  ShowOn<TreasureHuntTravelUI>(ITreasureHuntTravelUI::ShowTreasureHuntTravelUI);
}

}  // namespace TzGame
