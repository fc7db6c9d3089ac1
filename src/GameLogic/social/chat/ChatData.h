// One message of the chat, and its two sides.
#pragma once

#include <cstdint>
#include <string>

#include "GameProto/ResDef/RoleBodyType.h"
#include "GameProto/net/CS_CHAT_TYPE.h"

namespace TzGame {

struct ChatBaseData {
  uint64_t roleId = 0;
  std::string roleName;
  uint32_t worldID = 0;
  bool HaveXiaKeLing = false;
  ResDef::RoleBodyType bodyType{};
  uint32_t level = 0;
  uint32_t roleNo = 0;
  uint64_t HeadID = 0;  // the head's id and sex, joined by Make64Key
  int32_t HeadFrameiD = 0;
  bool IsCustom = false;
  std::string IconUrl;
  int32_t ChatFrameId = 0;
};

struct ChatData {
  net::CS_CHAT_TYPE chatType{};
  uint32_t time = 0;
  std::string chatText;  // of a voice message, what was recognised
  std::string voiceId;
  std::string voiceUrl;
  int32_t voiceTime = 0;
  bool isSelfSend = false;
  bool showAsSys = false;
  uint32_t chatId = 0;
  ChatBaseData senderData;
  ChatBaseData receiverData;
  bool isPrivateRead = false;
  // In a private chat, the other one's.
  uint64_t roleID = 0;
  uint32_t WorldID = 0;
};

}  // namespace TzGame
