// Tells a role's client what it does not know yet. For a role without a connection it does nothing.
#pragma once

#include <initializer_list>
#include <span>

#include "standin/play/Sync.h"

namespace StandIn {

class GameSession;

// As on the wire, but also longer than a packet can be. Throws GameError for a list that is overfull.
Bytes Packed(const RecordType& type, const void* record);
template <class Record>
Bytes Packed(const Record& record) {
  return Packed(Record::kType, &record);
}

// Spares the services the Have flags of the blocks that they fill.
void FlagFilledBlocks(net::CSRoleData& data);

// What the answer to a login has room for. TellRoleData sends the rest.
net::CSRoleData FirstPartOf(net::CSRoleData data);

// Null without a connection.
GameSession* SessionOf(Server& server, const Role& role);

class Courier {
 public:
  Courier(Server& server, Role& role);

  void TellTime();
  // The blocks that have changed; of the bag only the changed entries.
  void TellRoleData();
  // Everything again, for a client that may have missed some of it.
  void RepeatAll();
  // A client keeps whatever it hears nothing of in its bag.
  void TellWhatIsGone();
  void TellSynced(std::initializer_list<Pushed> orders);
  void Tell(std::span<const net::CSPkg> packages);
  void Tell(const net::CSPkg& package);

 private:
  void TellInParts(net::CSRoleData data);

  Server& m_server;
  Role& m_role;
  GameSession* m_session = nullptr;
};

}  // namespace StandIn
