#include "GameLogic/shop/mystery/MysteryShopController.h"

#include "GameLogic/events/IMysteryShopUI.h"
#include "GameLogic/shop/mystery/MysteryShopUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void MysteryShopController::RegUIMessage() {
  ShowOn<MysteryShopUI>(IMysteryShopUI::ShowMysteryShopUI);
  ShowOn(IMysteryShopUI::ShowMysteryShopTipUI, &MysteryShopTipUI::Init);
}

}  // namespace TzGame
