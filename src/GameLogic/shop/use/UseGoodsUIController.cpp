/*
 * Ties two show events to the windows they open, with each event's arguments going to the window's
 * Init.
 */
#include "GameLogic/events/IEquipUI.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/shop/use/ChooseBoxUI.h"
#include "GameLogic/shop/use/UseGoodsUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterUseGoodsUIController() {
  ShowOn(IEquipUI::ShowUseGoodsUI, &UseGoodsUI::Init);
  ShowOn(IShopUI::ShowChooseBoxUI, &ChooseBoxUI::Init);
}

}  // namespace TzGame
