// Stands in for all servers that the client talks to. It has no thread: it works while its owner calls Step, so a
// test may look at it and change it between any two frames.
#pragma once

#include <string>

#include "standin/GameServer.h"
#include "standin/HttpServer.h"
#include "standin/StateBag.h"

namespace StandIn {

struct ServerOptions {
  uint16_t httpPort = 0;  // 0: the system chooses
  uint16_t gamePort = 0;
  std::string dataFolder = {};  // where accounts and roles are kept; empty: in memory only
};

// Features keep their data in State<T>().
class Server : public StateBag {
 public:
  // Listens at once, with all features registered. Throws GameError when a port is taken.
  explicit Server(ServerOptions options = {});

  HttpServer& Http() { return m_http; }
  GameServer& Game() { return m_game; }
  const std::string& DataFolder() const { return m_options.dataFolder; }

  // Lets so much time pass and handles what has arrived, after waiting up to `waitMs` for something to arrive.
  void Step(double seconds, int waitMs = 0);

 private:
  ServerOptions m_options;
  Sockets m_sockets;
  HttpServer m_http;
  GameServer m_game;
};

}  // namespace StandIn
