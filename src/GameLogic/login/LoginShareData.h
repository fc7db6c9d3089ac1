// The requests about the role at login. A refusal is shown as a tip.
#pragma once

#include <cstdint>
#include <string>

#include "GameProto/ResDef/RoleBodyType.h"

namespace TzGame::LoginShareData {

// The name is raised as ILoginUI::UpdateRandomName.
void ReqRandomName(ResDef::RoleBodyType bodyType);
// The new role is logged in at once.
void RequestCreate(ResDef::RoleBodyType bodyType, const std::string& roleName);
// The data centre takes the response.
void ReqRoleLogin(uint64_t roleId);

}  // namespace TzGame::LoginShareData
