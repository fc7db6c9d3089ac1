// The requests and pushes of the cave hunt.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class DongFuXunBaoNetMgr : public DataCenterModule<DongFuXunBaoNetMgr> {};

}  // namespace TzGame
