// The requests and pushes of the layered draw.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class YongPanNetMgr : public DataCenterModule<YongPanNetMgr> {};

}  // namespace TzGame
