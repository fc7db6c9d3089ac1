// Who is logged in on a connection: session.State<Login>().
#pragma once

#include "standin/Players.h"
#include "standin/Refusal.h"
#include "standin/Server.h"

namespace StandIn {

// After a login. The client does not say when its home screen is up.
inline constexpr double kSecondsUntilHome = 2;

struct Login {
  Account* account = nullptr;
  int worldId = 0;
  Role* role = nullptr;  // from the role login on
};

}  // namespace StandIn
