/*
 * Ties two events to their windows; tips opened from here get a GID but no hole, so their action
 * buttons stay hidden.
 */
#include "GameLogic/events/ILingQiUI.h"
#include "GameLogic/treasure/lingqi/LingQiUI.h"
#include "GameLogic/treasure/lingqi/LingZhuAttrTipsUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterLingQiUIController() {
  ShowOn<LingQiUI>(ILingQiUI::ShowLingQiUI);
  GameEvent::AddListener(ILingQiUI::ShowLingZhuAttrTipsUI, [](uint32_t gid) { LingZhuAttrTipsUI::Open(gid); });
}

}  // namespace TzGame
