/*
 * Connects the two opening events of the season pass to their windows. The main window opens only
 * after round data has come; the purchase window has no such condition.
 */
#include "GameLogic/events/IXiaKeXingUI.h"
#include "GameLogic/lottery/xiakexing/BuyXiaKeLingUI.h"
#include "GameLogic/lottery/xiakexing/XiaKeXingDataMgr.h"
#include "GameLogic/lottery/xiakexing/XiaKeXingMainUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterXiaKeXingUIController() {
  ShowOn<BuyXiaKeLingUI>(IXiaKeXingUI::ShowBuyXiaKeLingUI);
  GameEvent::AddListener(IXiaKeXingUI::ShowXiaKeXingMainUI, [] {
    if (XiaKeXingDataMgr::Instance().CheckDataValid()) UISys::Mgr().ShowWindow<XiaKeXingMainUI>();
  });
}

}  // namespace TzGame
