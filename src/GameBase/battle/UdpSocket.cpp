#include "GameBase/battle/UdpSocket.h"

#include "GameBase/util/NetUtil.h"
#include "QorProtoBase/BLogger.h"

namespace TzGame {

using Engine::AddressFamily;
using Engine::SocketError;

bool UdpSocket::SetRelayAddress(const std::string& server, uint16_t port) {
  const std::optional<Engine::IpEndPoint> endPoint = NetUtil::GetEndPoint(server, port);
  if (endPoint) m_serverEndPoint = *endPoint;
  return endPoint.has_value();
}

bool UdpSocket::Open(const std::string& server) {
  Close();
  std::vector<Engine::IpAddress> addresses = Engine::Network::Resolve(server).addresses;
  if (addresses.empty()) {
    BLogger::Warning("GetLocal host ip failed: {0}", Engine::Network::LocalHostName());
    return false;
  }

  AddressFamily family = AddressFamily::InterNetwork;
  if (Engine::Network::SupportsIpV6() && NetUtil::IsHaveIpV6Address(addresses, addresses)) {
    BLogger::Info("socket use addr ipV6: {0}, IP count:{1} AddressFamily[InterNetworkV6]", addresses.front().ToString(),
                  addresses.size());
    family = AddressFamily::InterNetworkV6;
  }
  if (m_socket.emplace().Open(family, 0)) m_socket.reset();
  return m_socket.has_value();
}

void UdpSocket::Close() {
  if (m_socket) BLogger::Info("close udp socket..");
  m_socket.reset();
}

bool UdpSocket::Send(Datagram datagram) {
  if (!m_socket) {
    BLogger::Warning("send to server failed, socket is null");
    return false;
  }
  const auto [count, error] = m_socket->SendTo(m_serverEndPoint, datagram);
  if (error) {
    BLogger::Warning("Send to server failed: {0}, {1}", SocketError::NameOf(error.code), error.text);
    return false;
  }
  if (count != datagram.size()) BLogger::Warning("send socket failed: {0}, ret:{1}", datagram.size(), count);
  return count == datagram.size();
}

void UdpSocket::Poll(const OnHandleRead& handleRead) {
  while (m_socket) {
    Engine::IpEndPoint sender;
    const auto [count, error] = m_socket->Receive(m_recvBuff, sender);
    if (error.code == SocketError::WouldBlock) return;
    if (error) {
      BLogger::Warning("socket receive failed: {0}, {1}", SocketError::NameOf(error.code), error.text);
      return;
    }
    if (count > 0 && sender == m_serverEndPoint) handleRead({m_recvBuff.data(), count});
  }
}

}  // namespace TzGame
