#include "GameLogic/festival/huikui/XianYuHuiKuiUIController.h"

#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/festival/huikui/XianYuHuiKuiUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void XianYuHuiKuiUIController::RegUIMessage() { ShowOn<XianYuHuiKuiUI>(IWelfareUI::ShowXianYuHuiKuiUI); }

}  // namespace TzGame
