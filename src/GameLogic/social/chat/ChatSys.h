// The state of chat.
// Not built yet: all but the request for another player's record.
#pragma once

#include <memory>
#include <span>

#include "GameLogic/app/BaseLogicSys.h"
#include "GameLogic/social/chat/ChatData.h"
#include "QorProtoBase/Delegate.h"

namespace TzGame {

class OtherPlayerData;

class ChatSys : public BaseLogicSys<ChatSys> {
 public:
  // The record belongs to the caller. A refusal is told, and calls nobody.
  void RequestRoleDetail(uint64_t roleId, uint32_t worldId,
                         const Delegate<void(std::shared_ptr<OtherPlayerData>)>& onFetched);
  std::span<const ChatData> GetHomePageChatData() const { return {}; }
};

}  // namespace TzGame
