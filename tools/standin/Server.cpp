#include "standin/Server.h"

#include "standin/Players.h"
#include "standin/services/AccountService.h"
#include "standin/services/DirectoryService.h"
#include "standin/services/FaultService.h"
#include "standin/services/NoticeService.h"
#include "standin/services/RoleCreationService.h"
#include "standin/services/RoleService.h"
#include "standin/services/SessionService.h"
#include "standin/services/VersionService.h"

namespace StandIn {
namespace {

// A feature answers from a file of its own in services/ and joins with one line here.
void RegisterFeatures(Server& server) {
  RegisterAccountService(server);
  RegisterDirectoryService(server);
  RegisterFaultService(server);
  RegisterNoticeService(server);
  RegisterRoleCreationService(server);
  RegisterRoleService(server);
  RegisterSessionService(server);
  RegisterVersionService(server);
}

}  // namespace

Server::Server(ServerOptions options)
    : m_options(std::move(options)), m_http(m_sockets, m_options.httpPort), m_game(m_sockets, m_options.gamePort) {
  m_game.SetEncryptKey(CONTENT_ENCRYPT_KEY);
  State<Players>().Open(m_options.dataFolder);
  RegisterFeatures(*this);
}

void Server::Step(double seconds, int waitMs) {
  m_game.Advance(seconds);
  m_sockets.Poll(waitMs);
}

}  // namespace StandIn
