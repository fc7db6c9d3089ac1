/*
 * Opens the VIP page through its Init when the show event is sent.
 */
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/shop/vip/SuperVipUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterSuperVipUIController() { ShowOn(IWelfareUI::ShowSuperVipUI, &SuperVipUI::Init); }

}  // namespace TzGame
