// The requests and pushes of transformations.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class BianShenNetMgr : public DataCenterModule<BianShenNetMgr> {};

}  // namespace TzGame
