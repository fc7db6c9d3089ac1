#include "GameLogic/shop/mystery/MysteryShopController.h"

#include "GameLogic/events/IMysteryShopUI.h"
#include "GameLogic/shop/mystery/MysteryShopUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void MysteryShopController::RegUIMessage() {
  GameEvent::AddListener(IMysteryShopUI::ShowMysteryShopUI, [] { UISys::Mgr().ShowWindow<MysteryShopUI>(); });
  ShowOn(IMysteryShopUI::ShowMysteryShopTipUI, &MysteryShopTipUI::Init);
}

}  // namespace TzGame
