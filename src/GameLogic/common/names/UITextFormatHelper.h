// Writes a player's name with the number of the player's world.
#pragma once

#include <cstdint>
#include <string>

#include "GameProto/net/CS_CHAT_TYPE.h"

namespace TzGame::UITextFormatHelper {

// World 0 is left out.
std::string SetPlayerNameFormat(const std::string& name, uint32_t worldId);

// The global channel always names the world, the world channel never, the others a foreign one. Empty without a role.
std::string SetChatPlayerNameFormat(const std::string& name, uint32_t worldId, net::CS_CHAT_TYPE chatType);

}  // namespace TzGame::UITextFormatHelper
