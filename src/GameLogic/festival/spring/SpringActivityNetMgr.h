// The requests and pushes of the spring event.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class SpringActivityNetMgr : public DataCenterModule<SpringActivityNetMgr> {};

}  // namespace TzGame
