/*
 * Ties the show event to the card, so that raising it opens FuncOpenUI with the function's type.
 */
#include "GameLogic/events/IFuncOpenUI.h"
#include "GameLogic/mainui/unlock/FuncOpenUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterFuncOpenUIController() { ShowOn(IFuncOpenUI::ShowFuncOpenUI, &FuncOpenUI::InitUI); }

}  // namespace TzGame
