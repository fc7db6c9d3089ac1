/*
 * Ties the show event of IADLogic to the window WatchADGetXiuweiUI.
 */
#include "GameLogic/events/IADLogic.h"
#include "GameLogic/shop/ads/WatchADGetXiuweiUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterAdUIController() { ShowOn<WatchADGetXiuweiUI>(IADLogic::ShowWatchADGetXiuweiUI); }

}  // namespace TzGame
