// Thirty roles that the computer plays, for lists, ranks, teams and opponents. They are made from a seed at first use,
// the same at every start, and never saved: what lasts between one of them and a real role is kept by the real one.
// A feature gives them its share in OnComputerRole, by their level and their Luck().
#pragma once

#include <vector>

#include "standin/play/Player.h"

namespace StandIn {

// From the weakest to the strongest. Most live on the world of the first real role; `isInGame` tells who is online.
std::vector<Role*> ComputerRoles(Server& server);
// The real ones, then the computer's.
std::vector<Role*> AllRoles(Server& server);

bool IsComputerRoleId(uint64_t roleId);
// 0 for another name. It needs no roles, so a new role may ask before they are made.
uint64_t ComputerRoleIdOf(std::string_view name);
Role* FindComputerRole(Server& server, uint64_t roleId);
// Whether both live in one world. Wherever a real role lives, the home world's computer roles are his neighbours.
bool AreNeighbours(const Player& player, const Role& other);

}  // namespace StandIn
