// The requests and pushes of the ZhaoCai event.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class ZhaoCaiActNetMgr : public DataCenterModule<ZhaoCaiActNetMgr> {};

}  // namespace TzGame
