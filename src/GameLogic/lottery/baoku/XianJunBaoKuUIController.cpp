#include "GameLogic/lottery/baoku/XianJunBaoKuUIController.h"

#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/lottery/baoku/XianJunBaoKuUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void XianJunBaoKuUIController::RegUIMessage() { ShowOn<XianJunBaoKuUI>(IWelfareUI::ShowXianJunBaoKuUI); }

}  // namespace TzGame
