// The state of actors.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class LevelEmjioDataMgr : public BaseLogicSys<LevelEmjioDataMgr> {};

}  // namespace TzGame
