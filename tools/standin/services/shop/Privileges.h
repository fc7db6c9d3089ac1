// Privileges: the feature that grants them joins the hook, and those that honour them ask here.
#pragma once

#include "GameProto/ResDef/PrivilegeType.h"
#include "GameProto/net/CSNotifyPrivilegeData.h"
#include "standin/play/Hook.h"
#include "standin/play/Player.h"

namespace StandIn {

// Adds those that the role has now. The client is told by itself.
inline constexpr Hook<const Player&, List<net::CSPrivilegeEntry>&> OnPrivileges;

// In ten-thousandths; 0 without the privilege.
int64_t PrivilegeOf(const Player& player, ResDef::PrivilegeType type);
// The price less that share, rounded down.
int64_t Discounted(const Player& player, ResDef::PrivilegeType type, int64_t price);

}  // namespace StandIn
