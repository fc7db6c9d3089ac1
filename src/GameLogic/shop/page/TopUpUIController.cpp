/*
 * Ties three IShopUI events to the top-up windows, so that raising an event is enough to open one.
 */
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/shop/page/BuySTMAUI.h"
#include "GameLogic/shop/page/QuickBuyUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterTopUpUIController() {
  ShowOn<QuickBuyUI>(IShopUI::ShowQuickBuyUI);
  ShowOn<QuickBuyUIGold>(IShopUI::ShowQuickBuyUIGold);
  ShowOn<BuySTMAUI>(IShopUI::ShowBuySTMAUI);
}

}  // namespace TzGame
