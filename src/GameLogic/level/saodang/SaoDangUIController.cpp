#include "GameLogic/level/saodang/SaoDangUIController.h"

#include "GameLogic/events/ICommUI.h"
#include "GameLogic/level/saodang/SaoDangUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void SaoDangUIController::RegUIMessage() {
  GameEvent::AddListener(ICommUI::ShowSaoDangUI, [] {
    if (UISys::Mgr().GetWindow<SaoDangUI>() == nullptr) UISys::Mgr().ShowWindow<SaoDangUI>();
  });
}

}  // namespace TzGame
