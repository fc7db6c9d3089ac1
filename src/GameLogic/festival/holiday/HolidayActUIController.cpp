#include "GameLogic/festival/holiday/HolidayActUIController.h"

#include "GameLogic/events/IHolidayActUI.h"
#include "GameLogic/festival/holiday/HolidayActUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void HolidayActUIController::RegUIMessage() { ShowOn(IHolidayActUI::ShowHolidayActUI, &HolidayActUI::Init); }

}  // namespace TzGame
