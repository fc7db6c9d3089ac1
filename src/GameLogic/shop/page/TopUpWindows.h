// The dialogs that sell diamonds, gold and stamina open by the events of IShopUI.
#pragma once

namespace TzGame {

void ListenForTopUpWindows();

}  // namespace TzGame
