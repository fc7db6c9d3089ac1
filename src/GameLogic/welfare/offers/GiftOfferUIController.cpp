#include "GameLogic/welfare/offers/GiftOfferUIController.h"

#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/welfare/offers/FestivalActivityGiftUI.h"
#include "GameLogic/welfare/offers/TargetGiftUI.h"

namespace TzGame {

void GiftOfferUIController::RegUIMessage() {
  ShowOn(IWelfareUI::ShowTargetGiftUI, &TargetGiftUI::UpdateGift);
  ShowOn<FestivalActivityGiftUI>(IWelfareUI::ShowDailyGiftUI);
}

}  // namespace TzGame
