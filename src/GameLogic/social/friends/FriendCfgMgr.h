// The limits of friendship.
#pragma once

#include "GameProto/ResDef/FriendConfig.h"
#include "GameProto/Table.h"

namespace TzGame::FriendCfgMgr {

inline const ResDef::FriendConfig& GetFriendConfig() { return Table<ResDef::FriendConfig>().Only(); }

}  // namespace TzGame::FriendCfgMgr
