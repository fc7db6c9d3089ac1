// The relay client's line to the relay: a UDP socket that is polled on the main thread.
#pragma once

#include <optional>
#include <vector>

#include "BattleCore/levels/relay/IRelayLink.h"
#include "Engine/Net/UdpPort.h"

namespace TzGame {

class UdpSocket final : public BattleCore::IRelayLink {
 public:
  bool SetRelayAddress(const std::string& server, uint16_t port) override;
  // The socket is of the server's address family, on a port that the system chooses.
  bool Open(const std::string& server) override;
  void Close() override;

  bool Send(Datagram datagram) override;
  void Poll(const OnHandleRead& handleRead) override;

 private:
  static constexpr size_t kLargestDatagram = 64 * 1024;

  std::optional<Engine::UdpPort> m_socket;
  Engine::IpEndPoint m_serverEndPoint;
  std::vector<uint8_t> m_recvBuff = std::vector<uint8_t>(kLargestDatagram);
};

}  // namespace TzGame
