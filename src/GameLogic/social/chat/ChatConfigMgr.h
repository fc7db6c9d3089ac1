// The names of the chat's channels and its animated faces. In a text a face is its key, such as "[微笑]".
#pragma once

#include <string>
#include <vector>

#include "GameProto/ResDef/MultiplayerExpressionConfig.h"
#include "GameProto/net/CS_CHAT_TYPE.h"

namespace TzGame::ChatConfigMgr {

// Empty for any but the world's and the system's.
std::string GetChannelName(net::CS_CHAT_TYPE channel);

// Tells the rich texts of all faces, those of battles too.
void RegisterFaces();

// The keys in the order of the table.
std::vector<std::string> GetFaceFormats();
// The faces of battles, each by its first frame.
std::vector<const ResDef::MultiplayerExpressionConfig*> GetBattleEmojiList();

}  // namespace TzGame::ChatConfigMgr
