/*
 * Opens the turntable window whenever the ShowLuckWheelUI event is sent.
 */
#include "GameLogic/events/ILuckWheelUI.h"
#include "GameLogic/lottery/wheel/LuckWheelUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterLuckWheelUIController() { ShowOn<LuckWheelUI>(ILuckWheelUI::ShowLuckWheelUI); }

}  // namespace TzGame
