/*
 * Registers a listener that opens WatchADGetXiuweiUI through UISys when IADLogic raises its show
 * event.
 */
#include "GameLogic/shop/ads/AdWindows.h"

#include "GameLogic/events/IADLogic.h"
#include "GameLogic/shop/ads/WatchADGetXiuweiUI.h"
#include "GameLogic/ui/UISys.h"

namespace TzGame {

void ListenForAdWindows() {
  GameEvent::AddListener(IADLogic::ShowWatchADGetXiuweiUI, [] { UISys::Mgr().ShowWindow<WatchADGetXiuweiUI>(); });
}

}  // namespace TzGame
