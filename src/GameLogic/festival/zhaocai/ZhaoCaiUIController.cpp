/*
 * Lets one event both open and close the window, by the flag that it carries.
 */
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/festival/zhaocai/ZhaoCaiUI.h"
#include "GameLogic/ui/UISys.h"

namespace TzGame {

void RegisterZhaoCaiUIController() {
  GameEvent::AddListener(IWelfareUI::ShowZhaoCaiUI, [](bool isShown) {
    if (isShown)
      UISys::Mgr().ShowWindow<ZhaoCaiUI>();
    else
      UISys::Mgr().CloseWindow<ZhaoCaiUI>();
  });
}

}  // namespace TzGame
