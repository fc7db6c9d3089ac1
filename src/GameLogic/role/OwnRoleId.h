// The id of the role that is logged in; 0 without one.
#pragma once

#include "GameLogic/role/CurrentRole.h"

namespace TzGame {

inline uint64_t OwnRoleId() { return CurrentRole() ? CurrentRole()->roleid() : 0; }

}  // namespace TzGame
