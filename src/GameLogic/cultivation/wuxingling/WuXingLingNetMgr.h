// The requests and pushes of five-element tokens.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class WuXingLingNetMgr : public DataCenterModule<WuXingLingNetMgr> {};

}  // namespace TzGame
