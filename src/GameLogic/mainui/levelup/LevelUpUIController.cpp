#include "GameLogic/mainui/levelup/LevelUpUIController.h"

#include "GameLogic/events/ILevelUpUI.h"
#include "GameLogic/mainui/levelup/LevelUpUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void LevelUpUIController::RegUIMessage() {
  ShowOn(ILevelUpUI::ShowLevelUpUI, &LevelUpUI::InitUI);
  CloseOn<LevelUpUI>(ILevelUpUI::CloseLevelUpUI);
}

}  // namespace TzGame
