// Who is logged in on a connection: session.State<Login>().
#pragma once

#include "standin/Players.h"
#include "standin/Refusal.h"
#include "standin/Server.h"

namespace StandIn {

struct Login {
  Account* account = nullptr;
  int worldId = 0;
  Role* role = nullptr;  // from the role login on
};

}  // namespace StandIn
