// What a role does each day beside fighting and raising: its sect, the tavern, the shops that take what fights bring,
// and the festivals. It watches no adverts, and spends neither money nor, but for what is given back, diamonds.
#pragma once

#include "Support/GameNative/ServedRole.h"

namespace StandIn {

void RunErrands(ServedRole& role);

}  // namespace StandIn
