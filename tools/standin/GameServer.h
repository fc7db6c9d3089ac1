// Speaks the game's protocol over TCP: each request has a handler. Features register theirs with Serve.
#pragma once

#include <deque>
#include <functional>
#include <string>
#include <unordered_map>
#include <vector>

#include "standin/GameSession.h"

namespace StandIn {

// What goes wrong on request with the packets that the server sends. When `onlyCmd` names a request, that is
// dropped or handled twice instead.
struct PacketFaults {
  int dropNext = 0;
  int repeatNext = 0;
  double delaySeconds = 0;  // later packets wait behind a delayed one, as on a real line
  uint16_t onlyCmd = 0;     // 0: any command
};

class GameServer {
 public:
  using Handler = std::function<void(GameSession&, const net::CSPkg&)>;

  GameServer(Sockets& sockets, uint16_t port, std::function<uint32_t()> clock);
  GameServer(const GameServer&) = delete;
  GameServer& operator=(const GameServer&) = delete;

  // On<net::CSHeatBeatReq>([](GameSession& session, const net::CSHeatBeatReq& request) { session.Reply(...); });
  // replaces the request's earlier handler.
  template <class Request>
  void On(std::function<void(GameSession&, const Request&)> handler) {
    m_handlers[Request::kCmd] = [handler](GameSession& session, const net::CSPkg& package) {
      handler(session, package.Body.Get<Request>());
    };
  }
  void On(uint16_t cmd, Handler handler) { m_handlers[cmd] = std::move(handler); }
  void OnUnserved(Handler handler) { m_onUnserved = std::move(handler); }

  // For connections that are made from now on; the client's platform configuration must hold the same text.
  void SetEncryptKey(std::string key) { m_encryptKey = std::move(key); }
  uint16_t Port() const { return m_port; }

  // The listening socket calls this; a test may bring a connection of its own.
  void Accept(const std::shared_ptr<Connection>& connection);
  // The open ones, oldest first.
  std::vector<std::shared_ptr<GameSession>> Sessions() const;
  void CloseAll();
  // While false, every new connection is closed at once.
  void SetAccepting(bool accepting) { m_accepting = accepting; }
  PacketFaults& Faults() { return m_faults; }
  // May change whatever is sent, with its echo already in its head.
  std::function<void(net::CSPkg&)> beforeSending;
  // The line is dead, whichever side has hung up.
  std::function<void(GameSession&)> onLineEnded;
  // How many requests of a command have arrived.
  int RequestCount(uint16_t cmd) const;

  // Lets time pass for delayed packets.
  void Advance(double seconds);

 private:
  friend class GameSession;

  struct DelayedPacket {
    double dueTime;
    std::shared_ptr<Connection> connection;
    Bytes bytes;
  };

  void Dispatch(GameSession& session, const net::CSPkg& request);
  void Transmit(const std::shared_ptr<Connection>& connection, uint16_t cmd, Bytes packet);

  std::function<uint32_t()> m_clock;
  Handler m_onUnserved;
  std::unordered_map<uint16_t, Handler> m_handlers;
  std::unordered_map<uint16_t, int> m_requestCounts;
  std::vector<std::shared_ptr<GameSession>> m_sessions;
  std::string m_encryptKey;
  bool m_accepting = true;
  PacketFaults m_faults;
  std::deque<DelayedPacket> m_delayed;
  double m_time = 0;
  uint16_t m_port;
};

}  // namespace StandIn
