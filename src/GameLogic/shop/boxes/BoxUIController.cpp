/*
 * Opens ShopOpenBoxUI through InitUI and closes it, each on its event of IShopUI.
 */
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/shop/boxes/ShopOpenBoxUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterBoxUIController() {
  ShowOn(IShopUI::ShowOpenBoxUI, &ShopOpenBoxUI::InitUI);
  CloseOn<ShopOpenBoxUI>(IShopUI::CloseOpenBoxUI);
}

}  // namespace TzGame
