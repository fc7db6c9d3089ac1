#include "GameLogic/festival/celebration/ImmortalCelebrationUIController.h"

#include "GameLogic/events/IImmortalCelebrationUI.h"
#include "GameLogic/festival/celebration/ImmortalCelebrationMainUI.h"
#include "GameLogic/festival/celebration/SevenSignRetroActiveUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void ImmortalCelebrationUIController::RegUIMessage() {
  ShowOn<ImmortalCelebrationMainUI>(IImmortalCelebrationUI::ShowImmortalCelebrationMainUI);
  ShowOn(IImmortalCelebrationUI::ShowSignRetroActiveUI, &SevenSignRetroActiveUI::Display);
}

}  // namespace TzGame
