// The requests and pushes of magic treasures.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class FaBaoNetMgr : public DataCenterModule<FaBaoNetMgr> {};

}  // namespace TzGame
