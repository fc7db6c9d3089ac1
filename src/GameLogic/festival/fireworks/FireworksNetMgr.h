// The requests and pushes of fireworks.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class FireworksNetMgr : public DataCenterModule<FireworksNetMgr> {};

}  // namespace TzGame
