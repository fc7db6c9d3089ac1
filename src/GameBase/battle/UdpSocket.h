// The relay client's line to the relay: a UDP socket that is polled on the main thread.
#pragma once

#include <optional>
#include <vector>

#include "BattleCore/levels/relay/IRelayLink.h"
#include "Engine/Net/UdpPort.h"

namespace TzGame {

class UdpSocket final : public BattleCore::IRelayLink {
 public:
  // The socket is of the server's address family, on a port that the system chooses.
  bool Open(const std::string& server, uint16_t port) override;
  bool IsLookingUp() const override { return m_lookup.has_value(); }
  void Close() override;

  bool Send(Datagram datagram) override;
  void Poll(const OnHandleRead& handleRead) override;

 private:
  static constexpr size_t kLargestDatagram = 64 * 1024;

  bool OpenTo(const std::string& server, const Engine::Network::Lookup& lookup);

  std::optional<Engine::HostLookup> m_lookup;
  std::vector<uint8_t> m_waiting;  // for the look-up
  std::optional<Engine::UdpPort> m_socket;
  Engine::IpEndPoint m_serverEndPoint;
  std::vector<uint8_t> m_recvBuff = std::vector<uint8_t>(kLargestDatagram);
};

}  // namespace TzGame
