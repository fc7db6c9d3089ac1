#include "GameLogic/lottery/yongpan/YongPanUIController.h"

#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/lottery/yongpan/YongPanUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void YongPanUIController::RegUIMessage() { ShowOn<YongPanUI>(IWelfareUI::ShowYongPanUI); }

}  // namespace TzGame
