/*
 * Ties three meridian events to their windows. The detail event also passes its id to Init,
 * without which JingMaiTipsUI fills nothing.
 */
#include "GameLogic/cultivation/jingmai/JingMaiRuleUI.h"
#include "GameLogic/cultivation/jingmai/JingMaiTipsUI.h"
#include "GameLogic/cultivation/jingmai/JingMaiUI.h"
#include "GameLogic/events/IJingMaiUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterJingMaiUIController() {
  ShowOn<JingMaiUI>(IJingMaiUI::ShowJingMaiUI);
  ShowOn<JingMaiRuleUI>(IJingMaiUI::ShowJingMaiRule);
  ShowOn(IJingMaiUI::ShowJingMaiDetail, &JingMaiTipsUI::Init);
}

}  // namespace TzGame
