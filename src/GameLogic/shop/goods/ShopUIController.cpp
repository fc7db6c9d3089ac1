/*
 * RegUIMessage gathers the listeners for the shops' windows in one place: each group of windows,
 * from adverts to VIP, brings a function that registers its own, and they are called here in turn.
 */
#include "GameLogic/shop/goods/ShopUIController.h"

#include "GameLogic/shop/ads/AdWindows.h"
#include "GameLogic/shop/boxes/BoxWindows.h"
#include "GameLogic/shop/exchange/ExchangeWindow.h"
#include "GameLogic/shop/page/TopUpWindows.h"
#include "GameLogic/shop/store/StoreWindows.h"
#include "GameLogic/shop/use/UseWindows.h"
#include "GameLogic/shop/vip/VipWindow.h"

namespace TzGame {

void ShopUIController::RegUIMessage() {
  ListenForAdWindows();
  ListenForTopUpWindows();
  ListenForBoxWindows();
  ListenForUseWindows();
  ListenForStoreWindows();
  ListenForExchangeWindow();
  ListenForVipWindow();
}

}  // namespace TzGame
