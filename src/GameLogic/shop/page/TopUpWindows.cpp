/*
 * Binds three IShopUI events to the windows for diamonds, gold and stamina, so that callers need
 * not include the window classes.
 */
#include "GameLogic/shop/page/TopUpWindows.h"

#include "GameLogic/events/IShopUI.h"
#include "GameLogic/shop/page/BuySTMAUI.h"
#include "GameLogic/shop/page/QuickBuyUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void ListenForTopUpWindows() {
  ShowOn<QuickBuyUI>(IShopUI::ShowQuickBuyUI);
  ShowOn<QuickBuyUIGold>(IShopUI::ShowQuickBuyUIGold);
  ShowOn<BuySTMAUI>(IShopUI::ShowBuySTMAUI);
}

}  // namespace TzGame
