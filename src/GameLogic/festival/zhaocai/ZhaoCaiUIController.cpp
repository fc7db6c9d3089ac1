#include "GameLogic/festival/zhaocai/ZhaoCaiUIController.h"

#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/festival/zhaocai/ZhaoCaiUI.h"
#include "GameLogic/ui/UISys.h"

namespace TzGame {

void ZhaoCaiUIController::RegUIMessage() {
  GameEvent::AddListener(IWelfareUI::ShowZhaoCaiUI, [](bool isShown) {
    if (isShown)
      UISys::Mgr().ShowWindow<ZhaoCaiUI>();
    else
      UISys::Mgr().CloseWindow<ZhaoCaiUI>();
  });
}

}  // namespace TzGame
