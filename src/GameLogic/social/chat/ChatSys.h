// The state of chat.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"
#include "GameLogic/social/chat/ChatData.h"

namespace TzGame {

class ChatSys : public BaseLogicSys<ChatSys> {
 public:
  std::span<const ChatData> GetHomePageChatData() const { return {}; }
};

}  // namespace TzGame
