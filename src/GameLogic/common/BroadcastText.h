// The words of a broadcast, with its arguments in their places.
#pragma once

#include <string>

namespace net {
struct CSBroadcastNotifyRes;
}

namespace TzGame {

std::string TextOfBroadcast(const net::CSBroadcastNotifyRes& broadcast);

}  // namespace TzGame
