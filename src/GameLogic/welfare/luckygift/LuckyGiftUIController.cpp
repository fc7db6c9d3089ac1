/*
 * Ties three welfare events to the windows they open. Both change events lead to the same
 * selection window, each through its own method: one for the gift, one for the week card.
 */
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/welfare/luckygift/TJHFSelectRewardUI.h"
#include "GameLogic/welfare/luckygift/TianJiangHongFuUI.h"

namespace TzGame {

void RegisterLuckyGiftUIController() {
  ShowOn(IWelfareUI::ShowTianJiangHongFuUI, &TianJiangHongFuUI::InitUI);
  ShowOn(IWelfareUI::ShowTJHFGiftChange, &TJHFSelectRewardUI::ShowGiftDataUI);
  ShowOn(IWelfareUI::ShowTJHFWeekGiftChange, &TJHFSelectRewardUI::ShowWeekCardDataUI);
}

}  // namespace TzGame
