// The requests and pushes of dragon-soul gear.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class LongHunNetMgr : public DataCenterModule<LongHunNetMgr> {};

}  // namespace TzGame
