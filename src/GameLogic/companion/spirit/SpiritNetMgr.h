// The requests and pushes of spirits.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class SpiritNetMgr : public DataCenterModule<SpiritNetMgr> {};

}  // namespace TzGame
