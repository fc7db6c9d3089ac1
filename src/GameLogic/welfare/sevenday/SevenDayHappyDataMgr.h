// The state of the seven days.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class SevenDayHappyDataMgr : public BaseLogicSys<SevenDayHappyDataMgr> {};

}  // namespace TzGame
