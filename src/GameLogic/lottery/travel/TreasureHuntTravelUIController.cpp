/*
 * Ties the event that asks for the dice board to the window that shows it.
 */
#include "GameLogic/events/ITreasureHuntTravelUI.h"
#include "GameLogic/lottery/travel/TreasureHuntTravelUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterTreasureHuntTravelUIController() {
  ShowOn<TreasureHuntTravelUI>(ITreasureHuntTravelUI::ShowTreasureHuntTravelUI);
}

}  // namespace TzGame
