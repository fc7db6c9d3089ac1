// The role that is logged in: CurrentRole()->Level(). Null before the login and after logout, when `->` throws.
#pragma once

#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/role/PlayerData.h"

namespace TzGame {

inline Ref<PlayerData> CurrentRole() { return DataCenterSys::Instance().CurPlayerData(); }

}  // namespace TzGame
