/*
 * Ties the event that asks for the exchange window to MenPaiExchangeUI::Init.
 */
#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/shop/exchange/MenPaiExchangeUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterExchangeUIController() { ShowOn(IMenPaiUI::ShowMenPaiExchangeUI, &MenPaiExchangeUI::Init); }

}  // namespace TzGame
