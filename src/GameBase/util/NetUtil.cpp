/*
 * Picks the address to connect to among those a host name resolves to. GetEndPoint resolves the
 * name, ChooseAddresses narrows the list to IPv6 where it can, and the first address left is
 * paired with the port.
 */
#include "GameBase/util/NetUtil.h"

#include <algorithm>
#include <iterator>

#include "QorProtoBase/BLogger.h"

namespace TzGame::NetUtil {

using Engine::IpAddress;

bool IsHaveIpV6Address(const std::vector<IpAddress>& addresses, std::vector<IpAddress>& outIPs) {
  // Collected apart because ChooseAddresses passes one vector as both input and output. A miss
  // must also leave that vector whole, as it is then the answer.
  std::vector<IpAddress> found;
  std::copy_if(addresses.begin(), addresses.end(), std::back_inserter(found),
               [](const IpAddress& address) { return address.IsV6(); });
  if (found.empty()) return false;
  outIPs = std::move(found);
  return true;
}

std::vector<IpAddress> ChooseAddresses(std::string_view host, std::vector<IpAddress> addresses) {
  if (Engine::Network::SupportsIpV6() && IsHaveIpV6Address(addresses, addresses)) {
    BLogger::Info("socket use addr ipV6: {0}, IP count:{1} AddressFamily[InterNetworkV6]", host, addresses.size());
  }
  return addresses;
}

std::optional<Engine::IpEndPoint> GetEndPoint(std::string_view server, uint16_t port) {
  const std::vector<IpAddress> addresses = ChooseAddresses(server, Engine::Network::Resolve(server).addresses);
  if (addresses.empty()) return std::nullopt;
  return Engine::IpEndPoint{addresses.front(), port};
}

}  // namespace TzGame::NetUtil
