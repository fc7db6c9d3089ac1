// The souls of the mount, the wings and the spirit root, for the services of their owners.
#pragma once

#include "GameProto/rules/RoleSouls.h"
#include "standin/play/Attributes.h"
#include "standin/play/Player.h"

namespace StandIn {

// Valid until the player changes.
RoleSouls SoulsOf(const Player& player);

// What the souls of one owner give. The role gets it without his service's help.
void AddSouls(const Player& player, ResDef::ResSoulType owner, Attributes& sum);

}  // namespace StandIn
