// Who is logged in on a connection, and the way in which a feature answers the requests of a role.
#pragma once

#include "standin/Players.h"
#include "standin/Refusal.h"
#include "standin/Server.h"

namespace StandIn {

// session.State<Login>()
struct Login {
  Account* account = nullptr;
  int worldId = 0;
  Role* role = nullptr;  // from the role login on
};

// Sends the client the role's base data after a change.
void PushBaseData(GameSession& session, const Role& role);

// The handler gives the response; the players are saved afterwards. Without a role logged in the request is refused.
//
//   OnRole<net::CSFinGuideReq>(server, [](GameSession&, Role& role, const net::CSFinGuideReq&) { return ...; });
template <class Request, class Handler>
void OnRole(Server& server, Handler handler) {
  server.Game().On<Request>([&server, handler](GameSession& session, const Request& request) {
    using Response = std::invoke_result_t<Handler, GameSession&, Role&, const Request&>;
    Role* role = session.State<Login>().role;
    if (role == nullptr) return session.Reply(Refused<Response>(Refusal::NotLoggedIn));
    const Response response = handler(session, *role, request);
    server.State<Players>().Save();
    session.Reply(response);
  });
}

}  // namespace StandIn
