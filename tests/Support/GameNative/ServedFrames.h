// Steps the client's frames and a stand-in server side by side.
//
// Game connections are real TCP. HTTP requests to any address are answered by the server's routes without a socket,
// unless the test calls UseRealHttp.
#pragma once

#include <functional>

#include "standin/Server.h"

class ServedFrames {
 public:
  explicit ServedFrames(StandIn::ServerOptions options = {});
  ~ServedFrames();

  StandIn::Server& Server() { return *m_server; }
  // Ends the server and starts another.
  void RestartServer(StandIn::ServerOptions options) { m_server.emplace(std::move(options)); }
  // From now on addresses must name the server's own port.
  void UseRealHttp();

  // Runs frames until the condition holds; false when it still doesn't after so many seconds of game time.
  [[nodiscard]] bool RunUntil(const std::function<bool()>& condition, double maxSeconds = 20);
  // Lets game time pass quickly, in long frames.
  void RunFor(double seconds);
  // The server waits so long for the client's bytes.
  void StepFrame(double seconds, int waitMs);

 private:
  std::optional<StandIn::Server> m_server;
};
