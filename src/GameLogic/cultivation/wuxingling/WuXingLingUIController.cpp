/*
 * Ties three IWuXingLingUI events to the windows that answer them, so a sender can raise an event
 * without including a window. An event raised before this has run finds no listener from here.
 */
#include "GameLogic/cultivation/wuxingling/WuXingLingGongMingInfoUI.h"
#include "GameLogic/cultivation/wuxingling/WuXingLingStoneComposeUI.h"
#include "GameLogic/cultivation/wuxingling/WuXingLingUI.h"
#include "GameLogic/events/IWuXingLingUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterWuXingLingUIController() {
  ShowOn<WuXingLingUI>(IWuXingLingUI::ShowWuXingLingUI);
  GameEvent::AddListener(IWuXingLingUI::ShowWuXingLingGongMingInfoUI,
                         [] { UISys::Mgr().ShowWindow<WuXingLingGongMingInfoUI>(); });
  ShowOn(IWuXingLingUI::ShowWuXingLingComposeUI, &WuXingLingStoneComposeUI::InitGoods);
}

}  // namespace TzGame
