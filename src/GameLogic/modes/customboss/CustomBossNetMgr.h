// The requests and pushes of the custom boss.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class CustomBossNetMgr : public DataCenterModule<CustomBossNetMgr> {};

}  // namespace TzGame
