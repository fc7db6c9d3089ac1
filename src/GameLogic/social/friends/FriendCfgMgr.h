// The limits of friendship.
#pragma once

#include "GameProto/ResDef/FriendConfig.h"
#include "GameProto/Table.h"

namespace TzGame::FriendCfgMgr {

// All 0 when the table is empty.
inline const ResDef::FriendConfig& GetFriendConfig() {
  static const ResDef::FriendConfig kNoLimits;
  const auto rows = Table<ResDef::FriendConfig>().All();
  return rows.empty() ? kNoLimits : rows.front();
}

}  // namespace TzGame::FriendCfgMgr
