/*
 * Ties the event that asks for the festival's window to HolidayActUI::Init, with its tab.
 */
#include "GameLogic/events/IHolidayActUI.h"
#include "GameLogic/festival/holiday/HolidayActUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterHolidayActUIController() { ShowOn(IHolidayActUI::ShowHolidayActUI, &HolidayActUI::Init); }

}  // namespace TzGame
