/*
 * Ties the show events to their windows, whose Init takes the event's arguments. The skill event
 * goes to a plain function instead, which opens a shared dialog.
 */
#include "GameLogic/companion/summon/SummonFightUI.h"
#include "GameLogic/companion/summon/SummonUI.h"
#include "GameLogic/companion/summon/SummonUISkillPage.h"
#include "GameLogic/events/ISummonUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterSummonUIController() {
  ShowOn(ISummonUI::ShowSummonUI, &SummonUI::Init);
  ShowOn(ISummonUI::ShowSummonFightUI, &SummonFightUI::Init);
  GameEvent::AddListener(ISummonUI::ShowSummonSkillUpLvUI, OfferSummonSkillLevelUp);
}

}  // namespace TzGame
