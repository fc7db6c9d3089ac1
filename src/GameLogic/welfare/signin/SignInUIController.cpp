/*
 * Ties the sign-in event to the window, whose Init selects the tab.
 */
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/welfare/signin/SignInUI.h"

namespace TzGame {

void RegisterSignInUIController() { ShowOn(IWelfareUI::ShowSignInUI, &SignInUI::Init); }

}  // namespace TzGame
