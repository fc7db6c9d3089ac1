// The line of datagrams between this client and one relay, which the host serves. It is polled, and has no thread.
#pragma once

#include <cstdint>
#include <functional>
#include <span>
#include <string>

namespace BattleCore {

// Failures are logged and answered with false.
class IRelayLink {
 public:
  using Datagram = std::span<const uint8_t>;
  // The bytes are valid during the call only. It may close the link, and open it again.
  using OnHandleRead = std::function<void(Datagram datagram)>;

  virtual ~IRelayLink() = default;

  // A name may still be looked up afterwards; of what is sent meanwhile, the last datagram goes out then.
  virtual bool Open(const std::string& server, uint16_t port) = 0;
  virtual bool IsLookingUp() const = 0;
  virtual void Close() = 0;

  virtual bool Send(Datagram datagram) = 0;
  // Hands over all that has come from the relay; what anybody else has sent is dropped.
  virtual void Poll(const OnHandleRead& handleRead) = 0;
};

}  // namespace BattleCore
