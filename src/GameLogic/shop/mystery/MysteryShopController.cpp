/*
 * Ties two IMysteryShopUI events to the windows they open; the tip window takes the event's
 * arguments through Init.
 */
#include "GameLogic/events/IMysteryShopUI.h"
#include "GameLogic/shop/mystery/MysteryShopUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterMysteryShopController() {
  ShowOn<MysteryShopUI>(IMysteryShopUI::ShowMysteryShopUI);
  ShowOn(IMysteryShopUI::ShowMysteryShopTipUI, &MysteryShopTipUI::Init);
}

}  // namespace TzGame
