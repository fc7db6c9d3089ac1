/*
 * Ties the event that asks for the seven-day window to showing that window.
 */
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/welfare/sevenday/SevenDayHappyUI.h"

namespace TzGame {

void RegisterSevenDayUIController() { ShowOn<SevenDayHappyUI>(IWelfareUI::ShowSevenDayHappyUI); }

}  // namespace TzGame
