// The client's line to a stand-in server of the same process, through memory: what one side sends in a frame the other
// has in the next, however busy the machine is.
#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "GameNative/net/IClientSocket.h"

namespace StandIn {
class Connection;
class GameServer;
}  // namespace StandIn

namespace TzGame {

class DirectSocket : public IClientSocket {
 public:
  // Asked at each connecting, since servers come and go.
  explicit DirectSocket(std::function<StandIn::GameServer&()> server) : m_server(std::move(server)) {}

  bool IsConnected() const override { return m_state == State::Connected; }
  int LastSockError() const override { return 0; }
  std::string LastErrDesc() const override { return {}; }
  void RegEventHandle(SockEventDelegate handler) override { m_onEvent = std::move(handler); }
  bool Connect(const std::string& host, int port, int timeoutSeconds, int retryNum) override;
  void Close() override;
  void Shutdown() override { Close(); }
  bool Send(std::span<const uint8_t> bytes) override;
  size_t Recv(std::span<uint8_t> buffer) override;
  void Update() override;
  void LateUpdate() override;

 private:
  enum class State { Closed, Connecting, Connected };
  struct Inbox;
  class ServerEnd;

  std::function<StandIn::GameServer&()> m_server;
  SockEventDelegate m_onEvent;
  State m_state = State::Closed;
  std::weak_ptr<StandIn::Connection> m_serverEnd;
  std::shared_ptr<Inbox> m_inbox;
  std::vector<uint8_t> m_unsent;
};

}  // namespace TzGame
