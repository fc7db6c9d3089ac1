// The requests and pushes of meridians.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class JingMaiNetMgr : public DataCenterModule<JingMaiNetMgr> {};

}  // namespace TzGame
