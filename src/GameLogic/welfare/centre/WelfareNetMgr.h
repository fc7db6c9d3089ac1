// The requests and pushes of welfare.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class WelfareNetMgr : public DataCenterModule<WelfareNetMgr> {};

}  // namespace TzGame
