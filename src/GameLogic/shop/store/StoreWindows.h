// The item shop and the purchase dialogs open by the events of IShopUI.
#pragma once

namespace TzGame {

void ListenForStoreWindows();

}  // namespace TzGame
