// One message of the chat, and its two sides.
#pragma once

#include <cstdint>
#include <string>

#include "GameLogic/role/PlayerHeadInfo.h"
#include "GameProto/ResDef/RoleBodyType.h"
#include "GameProto/net/CS_CHAT_TYPE.h"

namespace net {
struct CSChatItemData;
}

namespace TzGame {

// Where a text is typed.
enum class ChatInputType : uint8_t { None, Chat, Speaker, Friend, Center };

struct ChatBaseData {
  uint64_t roleId = 0;
  std::string roleName;
  uint32_t worldID = 0;
  bool HaveXiaKeLing = false;
  ResDef::RoleBodyType bodyType{};
  PlayerHeadInfo head;
};

struct ChatData {
  ChatData() = default;
  // Only while a role is logged in, since that is one of the two.
  ChatData(const net::CSChatItemData& message, uint32_t id);

  const ChatBaseData& Peer() const { return isSelfSend ? receiverData : senderData; }

  net::CS_CHAT_TYPE chatType{};
  uint32_t time = 0;
  // What was recognised, if it is a voice message. Empty in the entry that begins a private conversation.
  std::string chatText;
  std::string voiceId;
  std::string voiceUrl;
  int32_t voiceTime = 0;  // seconds; 0 for a typed message
  bool isSelfSend = false;
  uint32_t chatId = 0;
  ChatBaseData senderData;
  ChatBaseData receiverData;
  bool isPrivateRead = false;
  // In a private chat always the other one's.
  uint64_t roleID = 0;
  uint32_t WorldID = 0;
};

// The text of a message holds so much.
inline constexpr size_t kMostChatBytes = 255;

// Players send faces and links. The interface's own pictures could pass for what they are not, and cover the chat.
std::string WithoutIcons(const std::string& text);

// The channel for talking with one player, by his world.
net::CS_CHAT_TYPE PrivateChannelTo(uint32_t worldId);

inline bool IsPrivateChat(net::CS_CHAT_TYPE type) {
  return type == net::CS_CHAT_TYPE::CS_CHAT_PRIATE || type == net::CS_CHAT_TYPE::CS_CHAT_GLOBAL_PRIVATE;
}

}  // namespace TzGame
