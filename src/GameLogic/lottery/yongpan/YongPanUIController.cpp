/*
 * Has YongPanUI shown on ShowYongPanUI, the event that m_btnYongPan raises when tapped.
 */
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/lottery/yongpan/YongPanUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterYongPanUIController() { ShowOn<YongPanUI>(IWelfareUI::ShowYongPanUI); }

}  // namespace TzGame
