// One TCP connection whose operations complete on the main thread. Destroying it closes the socket, and no
// completion is called afterwards; a completion may itself destroy it.
#pragma once

#include <functional>
#include <memory>

#include "Engine/Io/Bytes.h"
#include "Engine/Net/Network.h"

namespace Engine {

class TcpStream {
 public:
  using Connected = std::function<void(const SocketError&)>;
  using Sent = std::function<void(const SocketError&, std::size_t count)>;
  // No bytes and no error: the peer has closed. The bytes are valid during the call.
  using Received = std::function<void(const SocketError&, ByteView bytes)>;

  TcpStream();
  ~TcpStream();
  TcpStream(const TcpStream&) = delete;
  TcpStream& operator=(const TcpStream&) = delete;

  // Tries the addresses in order; has no time-out of its own.
  void Connect(const std::vector<IpAddress>& addresses, std::uint16_t port, Connected done);
  // True from the connect's completion until a receive has failed. After a failed send there may be more to receive.
  bool IsConnected() const;

  // At most one send and one receive may be outstanding. Send copies the bytes and writes all of them.
  void Send(ByteView bytes, Sent done);
  void Receive(std::size_t maxBytes, Received done);

 private:
  struct State;
  std::shared_ptr<State> m_state;
};

}  // namespace Engine
