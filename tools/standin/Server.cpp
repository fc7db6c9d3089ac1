#include "standin/Server.h"

#include "standin/services/FaultService.h"
#include "standin/services/VersionService.h"

namespace StandIn {
namespace {

// A feature answers from a file of its own in services/ and joins with one line here.
void RegisterFeatures(Server& server) {
  RegisterFaultService(server);
  RegisterVersionService(server);
}

}  // namespace

Server::Server(ServerOptions options)
    : m_options(std::move(options)), m_http(m_sockets, m_options.httpPort), m_game(m_sockets, m_options.gamePort) {
  RegisterFeatures(*this);
}

void Server::Step(double seconds, int waitMs) {
  m_game.Advance(seconds);
  m_sockets.Poll(waitMs);
}

}  // namespace StandIn
