/*
 * Opens a socket to one server, at once if its address is known, otherwise when a look-up ends.
 * Until then Send holds a datagram back, and the look-up's callback sends it once the socket is
 * open. Poll hands arrivals to the caller.
 */
#include "GameBase/battle/UdpSocket.h"

#include "GameBase/util/NetUtil.h"
#include "QorProtoBase/BLogger.h"

namespace TzGame {

using Engine::SocketError;

// True means that the socket is open or a look-up has begun; a look-up that fails later shows only
// in the log and in failing sends.
bool UdpSocket::Open(const std::string& server, uint16_t port) {
  Close();
  m_serverEndPoint.port = port;
  if (const auto known = Engine::Network::ResolveAtOnce(server)) return OpenTo(server, *known);
  m_lookup.emplace(server, [this, server](const Engine::Network::Lookup& lookup) {
    m_lookup.reset();
    if (OpenTo(server, lookup) && !m_waiting.empty()) Send(m_waiting);
  });
  return true;
}

bool UdpSocket::OpenTo(const std::string& server, const Engine::Network::Lookup& lookup) {
  const std::vector<Engine::IpAddress> addresses = NetUtil::ChooseAddresses(server, lookup.addresses);
  if (addresses.empty()) {
    BLogger::Warning("{0} has no address: {1}", server, lookup.error.text);
    return false;
  }
  m_serverEndPoint.address = addresses.front();
  // Open answers with an error, so a true result here means failure and the socket is dropped.
  if (m_socket.emplace().Open(addresses.front().family, 0)) m_socket.reset();
  return m_socket.has_value();
}

void UdpSocket::Close() {
  if (m_socket) BLogger::Info("close udp socket..");
  m_lookup.reset();
  m_waiting.clear();
  m_socket.reset();
}

bool UdpSocket::Send(Datagram datagram) {
  if (m_lookup) {
    // Only the newest datagram is kept, and true is answered though nothing has left yet.
    m_waiting.assign(datagram.begin(), datagram.end());
    return true;
  }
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
  // The socket is tested again on each round because the handler may close it.
  while (m_socket) {
    Engine::IpEndPoint sender;
    const auto [count, error] = m_socket->Receive(m_recvBuff, sender);
    if (error.code == SocketError::WouldBlock) return;
    if (error) {
      BLogger::Warning("socket receive failed: {0}, {1}", SocketError::NameOf(error.code), error.text);
      return;
    }
    // Empty datagrams and those from other senders are dropped. The bytes are valid only during
    // the call, as the next receive overwrites the buffer.
    if (count > 0 && sender == m_serverEndPoint) handleRead({m_recvBuff.data(), count});
  }
}

}  // namespace TzGame
