// The words that the chat's windows share.
#pragma once

#include "GameLogic/app/Tr.h"
#include "GameProto/net/CS_CHAT_TYPE.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

// Only the global channel has a name of its own; any other type passed in gets the second text.
inline std::string ChannelNameOf(net::CS_CHAT_TYPE channel) {
  return Tr(channel == net::CS_CHAT_TYPE::CS_CHAT_GLOBAL ? TextDefine::ID_LABLE_CHAT_CHANNAL_GLOBAL_WEB
                                                         : TextDefine::ID_LABLE_CHAT_CHANNAL_NAME_DETAIL);
}

// 99 still shows as "99", while 100 already becomes "99+".
inline std::string UnreadText(int count) { return count >= 100 ? "99+" : ToText(count); }

}  // namespace TzGame
