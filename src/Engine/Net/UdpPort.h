// A UDP socket that never blocks: its owner polls it on the main thread, so no datagram waits for another frame.
#pragma once

#include <memory>

#include "Engine/Io/Bytes.h"
#include "Engine/Net/Network.h"

namespace Engine {

class UdpPort {
 public:
  struct Transfer {
    std::size_t count = 0;
    SocketError error;
  };

  UdpPort();
  ~UdpPort();

  // Binds to the family's any-address; with port 0 the system chooses.
  SocketError Open(AddressFamily family, std::uint16_t port);
  std::uint16_t LocalPort() const;

  Transfer SendTo(const IpEndPoint& peer, ByteView datagram);
  // The error is WouldBlock when nothing is waiting. A datagram longer than the buffer is cut.
  Transfer Receive(std::span<std::uint8_t> buffer, IpEndPoint& sender);

 private:
  struct State;
  std::unique_ptr<State> m_state;
};

}  // namespace Engine
