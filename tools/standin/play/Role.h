// All that the stand-in knows about a role. Services reach it through Player.
#pragma once

#include <map>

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
  std::map<uint16_t, Bytes> toldMessages = {};
};

}  // namespace StandIn
