// The account service: /auth?uuid=NAME&passwd=PASSWORD. A new name becomes an account with that password; so does the
// empty name, which serves as the guest.
#pragma once

namespace StandIn {

class Server;

void RegisterAccountService(Server& server);

}  // namespace StandIn
