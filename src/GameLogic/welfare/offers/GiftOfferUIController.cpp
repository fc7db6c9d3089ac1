/*
 * Ties the two show events to their windows. The gift's type travels with its event into
 * UpdateGift; the daily gift needs no argument.
 */
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/welfare/offers/FestivalActivityGiftUI.h"
#include "GameLogic/welfare/offers/TargetGiftUI.h"

namespace TzGame {

void RegisterGiftOfferUIController() {
  ShowOn(IWelfareUI::ShowTargetGiftUI, &TargetGiftUI::UpdateGift);
  ShowOn<FestivalActivityGiftUI>(IWelfareUI::ShowDailyGiftUI);
}

}  // namespace TzGame
