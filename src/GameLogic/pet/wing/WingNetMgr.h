// The requests and pushes of the wing.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class WingNetMgr : public DataCenterModule<WingNetMgr> {};

}  // namespace TzGame
