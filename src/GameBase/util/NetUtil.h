// Chooses among the addresses of a host.
#pragma once

#include <optional>
#include <vector>

#include "Engine/Net/Network.h"

namespace TzGame::NetUtil {

// When there are IPv6 addresses, `outIPs` becomes exactly those, in their order.
bool IsHaveIpV6Address(const std::vector<Engine::IpAddress>& addresses, std::vector<Engine::IpAddress>& outIPs);

// The host's first address, an IPv6 one if possible. It blocks while the name is looked up.
std::optional<Engine::IpEndPoint> GetEndPoint(std::string_view server, uint16_t port);

}  // namespace TzGame::NetUtil
