// The requests and pushes of spirit roots.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class LingGenNetMgr : public DataCenterModule<LingGenNetMgr> {};

}  // namespace TzGame
