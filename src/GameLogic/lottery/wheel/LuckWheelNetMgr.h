// The requests and pushes of the turntable.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class LuckWheelNetMgr : public DataCenterModule<LuckWheelNetMgr> {};

}  // namespace TzGame
