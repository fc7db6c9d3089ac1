#include "GameLogic/lottery/xiakexing/XiaKeXingUIController.h"

#include "GameLogic/events/IXiaKeXingUI.h"
#include "GameLogic/lottery/xiakexing/BuyXiaKeLingUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void XiaKeXingUIController::RegUIMessage() { ShowOn<BuyXiaKeLingUI>(IXiaKeXingUI::ShowBuyXiaKeLingUI); }

}  // namespace TzGame
