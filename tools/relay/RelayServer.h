// A relay for one room on this machine, behind a network as bad as wanted. It has no thread: its owner steps it.
#pragma once

#include "Engine/Net/UdpPort.h"
#include "relay/FaultyLine.h"
#include "relay/Room.h"

namespace Relay {

struct ServerOptions {
  uint16_t port = 0;  // 0: any free one
  RoomOptions room{};
  LineFaults faults{};  // of each direction
  uint32_t seed = 1;
};

class RelayServer {
 public:
  // Throws GameError when the port is taken.
  explicit RelayServer(const ServerOptions& options);

  // `now` is in seconds, from any origin.
  void Step(double now);

  uint16_t Port() const { return m_port.LocalPort(); }
  uint32_t FrameId() const { return m_room.FrameId(); }
  double LastHeard() const { return m_room.LastHeard(); }
  void EndRoom() { m_room.End(); }
  void SetFaults(const LineFaults& faults) { m_faults = faults; }
  // May change whatever any relay sends.
  static inline std::function<void(BattleCore::CSRelayPkg&)> beforeSending;

 private:
  static constexpr size_t kLargestDatagram = 64 * 1024;

  void ReadSocket();
  void Deliver(const Datagram& datagram);
  void Send(const Engine::IpEndPoint& peer, const BattleCore::CSRelayPkg& package);

  Engine::UdpPort m_port;
  Room m_room;
  LineFaults m_faults;
  FaultyLine m_inbound;
  FaultyLine m_outbound;
  double m_now = 0;
  std::vector<uint8_t> m_buffer = std::vector<uint8_t>(kLargestDatagram);
};

}  // namespace Relay
