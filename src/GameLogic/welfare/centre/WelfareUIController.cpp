#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/welfare/centre/WelfareUI.h"

namespace TzGame {

// The welfare's other windows have controllers of their own.
void RegisterWelfareUIController() { ShowOn(IWelfareUI::ShowWelfareUI, &WelfareUI::Init); }

}  // namespace TzGame
