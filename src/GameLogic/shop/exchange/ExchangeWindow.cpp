/*
 * Makes ShowMenPaiExchangeUI open the exchange window, with the event's shop going to Init.
 */
#include "GameLogic/shop/exchange/ExchangeWindow.h"

#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/shop/exchange/MenPaiExchangeUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void ListenForExchangeWindow() { ShowOn(IMenPaiUI::ShowMenPaiExchangeUI, &MenPaiExchangeUI::Init); }

}  // namespace TzGame
