/*
 * Ties two interface events to the GM console: one shows the panel, the other prints text.
 */
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IGmUI.h"
#include "GameLogic/root/gm/GMPanel.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterInputUIController() {
  ShowOn<GMPanel>(ICommUI::ShowGmPannel);
  GameEvent::AddListener(IGmUI::ShowGmText, GMPanel::Print);
}

}  // namespace TzGame
