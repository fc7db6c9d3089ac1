/*
 * Ties the event that asks for the share card to the window that shows it.
 */
#include "GameLogic/events/IWeChatShareActUI.h"
#include "GameLogic/festival/share/WeChatShareActUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterWeChatShareActUIController() { ShowOn<WeChatShareActUI>(IWeChatShareActUI::ShowWeChatShareActUI); }

}  // namespace TzGame
