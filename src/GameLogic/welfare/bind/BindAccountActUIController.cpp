#include "GameLogic/welfare/bind/BindAccountActUIController.h"

#include "GameLogic/events/IBindAccountActUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/welfare/bind/BindAccountActUI.h"

namespace TzGame {

void BindAccountActUIController::RegUIMessage() { ShowOn<BindAccountActUI>(IBindAccountActUI::ShowBindAccountActUI); }

}  // namespace TzGame
