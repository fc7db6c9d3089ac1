// What a role wears: the best of what it has.
#pragma once

#include "Support/GameNative/ServedRole.h"

namespace StandIn {

// The finest suit is collected and put on as a whole, though it has yet to be raised. The rest is taken apart.
void WearBestGear(ServedRole& role);
// Stones are compounded, and if that makes better ones, all come out and the best go in again.
void SetBestStones(ServedRole& role);
// Whether it is one for the holes of gear, and all of its type hold the best there is.
bool IsSpareStone(ServedRole& role, uint32_t itemId);
// The two strongest fight. The others are their food, and taken apart once neither can grow by it.
void ChoosePets(ServedRole& role);
void InstallArts(ServedRole& role);
// Puts on all else once each, the best last, since it takes the place of the others.
void WearAll(ServedRole& role);

}  // namespace StandIn
