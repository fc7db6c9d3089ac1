// The requests and pushes of summons.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class SummonNetMgr : public DataCenterModule<SummonNetMgr> {};

}  // namespace TzGame
