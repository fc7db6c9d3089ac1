// New roles and the names of roles. How a role and the veteran begin stands in content/standin/role/start.json.
#pragma once

#include "standin/play/Player.h"

namespace StandIn {

// This account finds a well-off role with everything open on whichever world it enters.
constexpr std::string_view kVeteranAccount = "veteran";

// Both throw the reason when the role can't be kept.
Role& CreateRole(Server& server, uint32_t uin, int worldId, const std::string& name, uint8_t bodyType);
Role& CreateVeteran(Server& server, uint32_t uin, int worldId);

}  // namespace StandIn
