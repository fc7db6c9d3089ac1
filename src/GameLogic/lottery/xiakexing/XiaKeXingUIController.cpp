#include "GameLogic/lottery/xiakexing/XiaKeXingUIController.h"

#include "GameLogic/events/IXiaKeXingUI.h"
#include "GameLogic/lottery/xiakexing/BuyXiaKeLingUI.h"
#include "GameLogic/ui/UISys.h"

namespace TzGame {

void XiaKeXingUIController::RegUIMessage() {
  GameEvent::AddListener(IXiaKeXingUI::ShowBuyXiaKeLingUI, [] { UISys::Mgr().ShowWindow<BuyXiaKeLingUI>(); });
}

}  // namespace TzGame
