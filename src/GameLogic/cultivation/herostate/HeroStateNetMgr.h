// The requests and pushes of realms.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class HeroStateNetMgr : public DataCenterModule<HeroStateNetMgr> {};

}  // namespace TzGame
