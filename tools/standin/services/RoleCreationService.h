// New roles and the names of roles: proposing, creating and renaming.
#pragma once

namespace StandIn {

class Server;

void RegisterRoleCreationService(Server& server);

}  // namespace StandIn
