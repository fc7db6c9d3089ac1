// The state of pills.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class DanYaoDataMgr : public BaseLogicSys<DanYaoDataMgr> {};

}  // namespace TzGame
