// The small requests of a role: its settings, buying stamina, the end of the guide, looking at others, and GM lines.
#pragma once

namespace StandIn {

class Server;

void RegisterRoleService(Server& server);

}  // namespace StandIn
