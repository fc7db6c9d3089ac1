/*
 * Ties two events to the treasury, one to its window and one to its rules, which need no window.
 */
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/lottery/baoku/XianJunBaoKuUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterXianJunBaoKuUIController() {
  ShowOn<XianJunBaoKuUI>(IWelfareUI::ShowXianJunBaoKuUI);
  GameEvent::AddListener(IWelfareUI::ShowXianJunBaoKuRuleUI, &XianJunBaoKuUI::ShowRules);
}

}  // namespace TzGame
