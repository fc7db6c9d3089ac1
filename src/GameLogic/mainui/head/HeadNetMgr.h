// The requests and pushes of heads and frames.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class HeadNetMgr : public DataCenterModule<HeadNetMgr> {};

}  // namespace TzGame
