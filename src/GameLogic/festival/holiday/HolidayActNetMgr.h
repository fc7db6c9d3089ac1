// The requests and pushes of holiday events.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class HolidayActNetMgr : public DataCenterModule<HolidayActNetMgr> {};

}  // namespace TzGame
