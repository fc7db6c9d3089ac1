#include "GameLogic/social/menpai/MenPaiUIController.h"

#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/ui/Tip.h"

namespace TzGame {

void MenPaiUIController::RegUIMessage() {
  GameEvent::AddListener(IMenPaiUI::ShowMenPaiExchangeUI, [] { Tip(TextDefine::ID_TIPS_NOT_OPEN); });
}

}  // namespace TzGame
