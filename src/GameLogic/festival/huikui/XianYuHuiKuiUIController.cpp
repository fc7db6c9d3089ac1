/*
 * Has the event that asks for the diamond return's window open it.
 */
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/festival/huikui/XianYuHuiKuiUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterXianYuHuiKuiUIController() { ShowOn<XianYuHuiKuiUI>(IWelfareUI::ShowXianYuHuiKuiUI); }

}  // namespace TzGame
