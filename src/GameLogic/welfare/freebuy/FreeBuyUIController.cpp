/*
 * Ties the show event to the free buy window, so callers need only IWelfareUI.
 */
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/welfare/freebuy/FreeBuyUI.h"

namespace TzGame {

void RegisterFreeBuyUIController() { ShowOn<FreeBuyUI>(IWelfareUI::ShowFreeBuyUI); }

}  // namespace TzGame
