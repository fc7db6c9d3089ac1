// The socket as the packet transport sees it.
#pragma once

#include <cstdint>
#include <span>
#include <string>

#include "QorGameLib/net/TcpSocket.h"

namespace TzGame {

using ClientSocketEventType = SocketEventType;

// TcpSocket describes the operations.
class IClientSocket {
 public:
  // NetClient owns its socket through a pointer to this interface, so deleting it there needs the
  // virtual destructor.
  virtual ~IClientSocket() = default;

  virtual bool IsConnected() const = 0;
  virtual int LastSockError() const = 0;
  virtual std::string LastErrDesc() const = 0;
  virtual void RegEventHandle(SockEventDelegate handler) = 0;
  virtual bool Connect(const std::string& server, int port, int timeoutSeconds, int retryNum) = 0;
  virtual void Close() = 0;
  virtual void Shutdown() = 0;
  virtual bool Send(std::span<const uint8_t> bytes) = 0;
  // Returns how many bytes were written at the front of `buffer`; NetClient adds that to the end
  // of its held bytes, so it must not exceed buffer.size().
  virtual size_t Recv(std::span<uint8_t> buffer) = 0;
  virtual void Update() = 0;
  virtual void LateUpdate() = 0;
};

}  // namespace TzGame
