// What a role does each day beside fighting and raising: its sect, the tavern, the shops that take what fights bring,
// and the festivals. It watches no adverts, and spends neither money nor, but for what is given back, diamonds.
#pragma once

#include "Balance/Habits.h"

namespace StandIn {

// With why nothing more could be raised, which tells what is worth buying.
void RunErrands(ServedRole& role, const Refusals& refusals);

}  // namespace StandIn
