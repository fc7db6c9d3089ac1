#include "GameLogic/root/gm/InputUIController.h"

#include "GameLogic/events/ICommUI.h"
#include "GameLogic/root/gm/GMPanel.h"
#include "GameLogic/ui/UISys.h"

namespace TzGame {

void InputUIController::RegUIMessage() {
  GameEvent::AddListener(ICommUI::ShowGmPannel, [] { UISys::Mgr().ShowWindow<GMPanel>(); });
}

}  // namespace TzGame
