#include "GameLogic/festival/share/WeChatShareActUIController.h"

#include "GameLogic/events/IWeChatShareActUI.h"
#include "GameLogic/festival/share/WeChatShareActUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void WeChatShareActUIController::RegUIMessage() { ShowOn<WeChatShareActUI>(IWeChatShareActUI::ShowWeChatShareActUI); }

}  // namespace TzGame
