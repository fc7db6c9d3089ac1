/*
 * Ties the lottery's show events to its windows: the hall and the result take the event's argument
 * in Init, while the record window opens without one.
 */
#include "GameLogic/events/ISnatchTreasureUI.h"
#include "GameLogic/lottery/snatch/SnatchTreasureUI.h"
#include "GameLogic/lottery/snatch/TreasureRecordUI.h"
#include "GameLogic/lottery/snatch/TreasureResultUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterSnatchTreasureUIController() {
  ShowOn(ISnatchTreasureUI::ShowSnatchTreasureUI, &SnatchTreasureUI::Init);
  ShowOn(ISnatchTreasureUI::ShowTreasureResultUI, &TreasureResultUI::Init);
  ShowOn<TreasureRecordUI>(ISnatchTreasureUI::ShowTreasureRecordUI);
}

}  // namespace TzGame
