#include "GameLogic/welfare/review/CorvathActUIController.h"

#include "GameLogic/events/IBindAccountActUI.h"
#include "GameLogic/events/IFBActUI.h"
#include "GameLogic/events/IPingLunActUI.h"
#include "GameLogic/social/invite/FBActUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/welfare/bind/BindAccountActUI.h"
#include "GameLogic/welfare/review/PingLunActUI.h"

namespace TzGame {

void CorvathActUIController::RegUIMessage() {
  ShowOn<PingLunActUI>(IPingLunActUI::ShowPingLunActUI);
  ShowOn<BindAccountActUI>(IBindAccountActUI::ShowBindAccountActUI);
  ShowOn<FBActUI>(IFBActUI::ShowFBActUI);
}

}  // namespace TzGame
