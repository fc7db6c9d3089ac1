// Chooses among the addresses of a host.
#pragma once

#include <optional>
#include <vector>

#include "Engine/Net/Network.h"

namespace TzGame::NetUtil {

// When there are IPv6 addresses, `outIPs` becomes exactly those, in their order.
bool IsHaveIpV6Address(const std::vector<Engine::IpAddress>& addresses, std::vector<Engine::IpAddress>& outIPs);

// Those to connect to: the IPv6 ones if there are any and the device can reach them, else all.
std::vector<Engine::IpAddress> ChooseAddresses(std::string_view host, std::vector<Engine::IpAddress> addresses);

// The host's first address, an IPv6 one if possible. It blocks while the name is looked up.
std::optional<Engine::IpEndPoint> GetEndPoint(std::string_view server, uint16_t port);

}  // namespace TzGame::NetUtil
