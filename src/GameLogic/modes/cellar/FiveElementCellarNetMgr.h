// The requests and pushes of the five-element cellar.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class FiveElementCellarNetMgr : public DataCenterModule<FiveElementCellarNetMgr> {};

}  // namespace TzGame
