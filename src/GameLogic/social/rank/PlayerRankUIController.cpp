/*
 * Ties each of the three opening events of IPlayerRankUI to its window and to the method that
 * takes the event's arguments, so the two signatures have to agree.
 */
#include "GameLogic/events/IPlayerRankUI.h"
#include "GameLogic/social/rank/ChargeRankUI.h"
#include "GameLogic/social/rank/ConsumptionRankUI.h"
#include "GameLogic/social/rank/PlayerRankUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterPlayerRankUIController() {
  ShowOn(IPlayerRankUI::ShowPlayerRankUI, &PlayerRankUI::Init);
  ShowOn(IPlayerRankUI::ShowConsumptionRankUI, &ConsumptionRankUI::InitRankType);
  ShowOn(IPlayerRankUI::ShowChargeRankUI, &ChargeRankUI::InitRankType);
}

}  // namespace TzGame
