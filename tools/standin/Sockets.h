// The stand-in's listening sockets and connections. They work only inside Poll, on the caller's thread.
#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <span>

namespace StandIn {

class Connection {
 public:
  virtual ~Connection() = default;

  virtual void Write(std::span<const uint8_t> bytes) = 0;
  // Hangs up once all written bytes have left.
  virtual void Close() = 0;

  std::function<void(std::span<const uint8_t> bytes)> onBytes;
  // Called once, whichever side has hung up. Both handlers are dropped afterwards.
  std::function<void()> onClosed;
};

class Sockets {
 public:
  using Accepted = std::function<void(const std::shared_ptr<Connection>&)>;

  Sockets();
  ~Sockets();

  // Listens on the loopback address and answers the port, which the system chooses for 0. Throws GameError.
  uint16_t Listen(uint16_t port, Accepted accepted);
  // Does all that is ready, after waiting up to so long for the first thing.
  void Poll(int waitMs);

 private:
  struct State;
  std::unique_ptr<State> m_state;
};

}  // namespace StandIn
