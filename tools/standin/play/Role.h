// All that the stand-in knows about a role. Services reach it through Player.
#pragma once

#include <map>
#include <set>

#include "GameProto/net/CSRoleData.h"
#include "QorProtoBase/Text.h"
#include "standin/play/Store.h"

namespace StandIn {

struct Role {
  net::CSRoleBaseData& Base() { return data.BaseData; }
  const net::CSRoleBaseData& Base() const { return data.BaseData; }

  uint32_t uin = 0;
  uint32_t lastLogoutTime = 0;
  net::CSRoleData data = {};
  Store kept = {};

  // The rest is not saved.
  bool isComputer = false;
  // From its login to its logout, also across a lost connection.
  bool isInGame = false;
  // What its client has been told: the role data, and the synced messages by their commands.
  net::CSRoleData toldData = {};
  // The things in the bag that it has ever been told of: that they are gone may have been lost with a line.
  std::set<uint32_t> toldThings = {};
  std::map<uint16_t, Bytes> toldMessages = {};
};

}  // namespace StandIn
