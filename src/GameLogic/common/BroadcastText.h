// The words of a broadcast, with its arguments in their places as plain text: they name players.
#pragma once

#include <string>

namespace net {
struct CSBroadcastNotifyRes;
}

namespace TzGame {

std::string TextOfBroadcast(const net::CSBroadcastNotifyRes& broadcast);

}  // namespace TzGame
