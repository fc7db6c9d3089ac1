// A box that has been bought opens by the events of IShopUI.
#pragma once

namespace TzGame {

void ListenForBoxWindows();

}  // namespace TzGame
