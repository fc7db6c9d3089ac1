/*
 * Ties events of IWuXueUI to the windows that answer them. The event for an own art is passed on
 * as the one for another's, with the current role's data, so that both open the same window.
 */
#include "GameLogic/cultivation/wuxue/WuXueDetailUI.h"
#include "GameLogic/cultivation/wuxue/WuXueZhaoShiUseUI.h"
#include "GameLogic/events/IWuXueUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterWuXueUIController() {
  GameEvent::AddListener(IWuXueUI::ShowWuXueDetailUI, [](uint32_t wuXueId) {
    IWuXueUI::ShowOtherWuXueDetailUI(&CurrentRole()->WuXueData(), wuXueId);
  });
  ShowOn(IWuXueUI::ShowOtherWuXueDetailUI, &WuXueDetailUI::Init);
  ShowOn(IWuXueUI::ShowWuXueFromDetailUI, &WuXueDetailUI::ShowFrom);
  ShowOn(IWuXueUI::ShowWuXueItemDetailUI, &WuXueItemDetailUI::Init);
  ShowOn(IWuXueUI::ShowWuXueZhaoShiUseUI, &WuXueZhaoShiUseUI::Init);
}

}  // namespace TzGame
