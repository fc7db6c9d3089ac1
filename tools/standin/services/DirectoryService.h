// The server directory: /directory?uin=N, and /directory/stop-reason?worldid=N. All worlds lie on the one game port.
#pragma once

#include <string>
#include <vector>

namespace StandIn {

struct World {
  bool CanBeEntered() const;

  int id = 0;
  std::string name;
  std::string state;                // of "open", "run", "new" and "hot", joined by "|"
  std::string newcomerNotice = {};  // when it is set, the client lets no account without a role in
  std::string stopReason = {};
};

// server.State<Worlds>(); the sample list has a world in every state.
struct Worlds {
  Worlds();
  const World* Find(int id) const;

  std::vector<World> all;
};

}  // namespace StandIn
