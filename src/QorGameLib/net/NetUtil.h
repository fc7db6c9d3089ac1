// Chooses among the addresses of a host.
#pragma once

#include <algorithm>
#include <iterator>
#include <vector>

#include "Engine/Net/Network.h"

namespace TzGame::NetUtil {

// When there are IPv6 addresses, `outIPs` becomes exactly those, in their order.
inline bool IsHaveIpV6Address(const std::vector<Engine::IpAddress>& addresses, std::vector<Engine::IpAddress>& outIPs) {
  std::vector<Engine::IpAddress> found;
  std::copy_if(addresses.begin(), addresses.end(), std::back_inserter(found),
               [](const Engine::IpAddress& address) { return address.IsV6(); });
  if (found.empty()) return false;
  outIPs = std::move(found);
  return true;
}

}  // namespace TzGame::NetUtil
