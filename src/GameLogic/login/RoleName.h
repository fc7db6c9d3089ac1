// The client's check of a role's name; everything else about it the server decides.
#pragma once

#include <string_view>

#include "GameLogic/app/ShowTip.h"

namespace TzGame::RoleName {

// ASCII counts 1, except the question mark; that and every other 16-bit character count 2.
int GetStringLength(std::string_view name);
// Not empty, and no longer than the parameter RoleNameMaxLen.
bool CheckRoleName(std::string_view name, ShowTip showTip);

}  // namespace TzGame::RoleName
