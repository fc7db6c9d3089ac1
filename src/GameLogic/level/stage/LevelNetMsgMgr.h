// Registers the handlers of the level messages when it is made.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"

namespace TzGame {

class LevelNetMsgMgr : public Singleton<LevelNetMsgMgr> {};

}  // namespace TzGame
