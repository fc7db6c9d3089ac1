/*
 * Opens the results window on ShowSaoDangUI unless it already exists, since the event is raised
 * for each award of a batch.
 */
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/level/saodang/SaoDangUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterSaoDangUIController() {
  GameEvent::AddListener(ICommUI::ShowSaoDangUI, [] {
    if (UISys::Mgr().GetWindow<SaoDangUI>() == nullptr) UISys::Mgr().ShowWindow<SaoDangUI>();
  });
}

}  // namespace TzGame
