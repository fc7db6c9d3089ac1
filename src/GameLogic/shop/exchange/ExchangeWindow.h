// The window of the exchange shops opens by an event of IMenPaiUI.
#pragma once

namespace TzGame {

void ListenForExchangeWindow();

}  // namespace TzGame
