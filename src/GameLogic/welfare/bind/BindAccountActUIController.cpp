/*
 * Ties the binding window to its show event, so raising that event opens it.
 */
#include "GameLogic/events/IBindAccountActUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/welfare/bind/BindAccountActUI.h"

namespace TzGame {

void RegisterBindAccountActUIController() { ShowOn<BindAccountActUI>(IBindAccountActUI::ShowBindAccountActUI); }

}  // namespace TzGame
