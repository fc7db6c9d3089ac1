#include "GameLogic/shop/page/TopUpWindows.h"

#include "GameLogic/events/IShopUI.h"
#include "GameLogic/shop/page/BuySTMAUI.h"
#include "GameLogic/shop/page/QuickBuyUI.h"
#include "GameLogic/ui/UISys.h"

namespace TzGame {

void ListenForTopUpWindows() {
  GameEvent::AddListener(IShopUI::ShowQuickBuyUI, [] { UISys::Mgr().ShowWindow<QuickBuyUI>(); });
  GameEvent::AddListener(IShopUI::ShowQuickBuyUIGold, [] { UISys::Mgr().ShowWindow<QuickBuyUIGold>(); });
  GameEvent::AddListener(IShopUI::ShowBuySTMAUI, [] { UISys::Mgr().ShowWindow<BuySTMAUI>(); });
}

}  // namespace TzGame
