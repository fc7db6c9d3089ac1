#include "GameLogic/social/chat/ChatUIController.h"

#include "GameLogic/events/IChatUI.h"
#include "GameLogic/ui/Tip.h"

namespace TzGame {

void ChatUIController::RegUIMessage() {
  const auto sayNotOpen = [] { Tip(TextDefine::ID_TIPS_NOT_OPEN); };
  GameEvent::AddListener(IChatUI::ShowChatUI, sayNotOpen);
  GameEvent::AddListener(IChatUI::CreatePrivateChatChannal, sayNotOpen);
}

}  // namespace TzGame
