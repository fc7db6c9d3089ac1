// What the chat keeps.
#pragma once

#include "GameProto/net/CSChatItemData.h"
#include "standin/play/Player.h"

namespace StandIn {

// A role's private messages as player.Kept<ChatLog>(), in each of which RoleBaseData is the other one; those of the
// public channels as player.Shared<ChatLog>(). The oldest first.
struct ChatLog {
  std::vector<net::CSChatItemData> messages;
  STORED(ChatLog, messages)
};

void ForgetChatWith(Player& player, uint64_t roleId);

}  // namespace StandIn
