/*
 * Lets one event of IEquipUI open the compound window and another, the success of a compounding,
 * its result window.
 */
#include "GameLogic/equip/compound/StoneCompoundResultUI.h"
#include "GameLogic/equip/compound/StoneCompoundUI.h"
#include "GameLogic/events/IEquipUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterCompoundUIController() {
  ShowOn<StoneCompoundUI>(IEquipUI::ShowStoneCompoundUI);
  ShowOn(IEquipUI::OnItemComboundSuccess, &StoneCompoundResultUI::Init);
}

}  // namespace TzGame
