// The client's check of a role's name; everything else about it the server decides.
#pragma once

#include <string_view>

#include "GameLogic/app/ShowTip.h"
#include "GameProto/rules/RoleNameLength.h"

namespace TzGame::RoleName {

inline int GetStringLength(std::string_view name) { return ResDef::RoleNameLength(name); }
// Not empty, and no longer than the parameter RoleNameMaxLen.
bool CheckRoleName(std::string_view name, ShowTip showTip);

}  // namespace TzGame::RoleName
