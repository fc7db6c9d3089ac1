// The requests and pushes of pills.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class DanYaoNetMgr : public DataCenterModule<DanYaoNetMgr> {};

}  // namespace TzGame
