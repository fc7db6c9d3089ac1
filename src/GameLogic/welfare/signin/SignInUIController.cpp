#include "GameLogic/welfare/signin/SignInUIController.h"

#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/welfare/signin/SignInUI.h"

namespace TzGame {

void SignInUIController::RegUIMessage() { ShowOn(IWelfareUI::ShowSignInUI, &SignInUI::Init); }

}  // namespace TzGame
