// Puts a TcpSocket under the packet transport.
#pragma once

#include <utility>

#include "GameNative/net/IClientSocket.h"

namespace TzGame {

// Forwards each call of the interface to the one TcpSocket it owns, so the transport needs to know
// only IClientSocket. It adds no state or checks: results, errors and the connection's state are
// the socket's own, and the socket goes when this object does.
class ClientTcpSocket : public IClientSocket {
 public:
  bool IsConnected() const override { return m_socket.Connected(); }
  int LastSockError() const override { return m_socket.LastSockError(); }
  std::string LastErrDesc() const override { return m_socket.LastErrDesc(); }
  void RegEventHandle(SockEventDelegate handler) override { m_socket.RegEventHandle(std::move(handler)); }
  bool Connect(const std::string& server, int port, int timeoutSeconds, int retryNum) override {
    return m_socket.ConnectSocket(server, port, timeoutSeconds, retryNum);
  }
  void Close() override { m_socket.Close(); }
  void Shutdown() override { m_socket.Shutdown(); }
  bool Send(std::span<const uint8_t> bytes) override { return m_socket.Send(bytes); }
  size_t Recv(std::span<uint8_t> buffer) override { return m_socket.Recv(buffer); }
  void Update() override { m_socket.Update(); }
  void LateUpdate() override { m_socket.LateUpdate(); }

 private:
  // One size serves for both of the socket's constructor arguments, so a change here alters the
  // two together.
  static constexpr size_t kRingSize = 102400;

  TcpSocket m_socket{kRingSize, kRingSize};
};

}  // namespace TzGame
