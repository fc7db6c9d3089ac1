// The game session: account login, role login with its pushes, heartbeat and logout.
//   /kick?reason=3   or   /kick?text=WHY   sends every client away
#pragma once

namespace StandIn {

class Server;

void RegisterSessionService(Server& server);

}  // namespace StandIn
