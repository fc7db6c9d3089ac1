#include "GameLogic/lottery/wheel/LuckWheelUIController.h"

#include "GameLogic/events/ILuckWheelUI.h"
#include "GameLogic/lottery/wheel/LuckWheelUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void LuckWheelUIController::RegUIMessage() { ShowOn<LuckWheelUI>(ILuckWheelUI::ShowLuckWheelUI); }

}  // namespace TzGame
